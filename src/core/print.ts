/**
 * Builds the page to print as a document, so that neither styles nor texts can become markup. It looks as the app does by
 * day, unless the shop's own print styles say otherwise.
 */
export function print_page(content: HTMLElement, title: string, css: string): string {
  const page = document.implementation.createHTMLDocument(title);
  const shop_styles = page.createElement('style');
  shop_styles.textContent = css;
  const app_styles = [...document.querySelectorAll('link[rel="stylesheet"], style')];
  page.head.append(...app_styles.map((styles) => page.importNode(styles, true)), shop_styles);
  // The text of a style element is written as it is, so an end tag in it would let the rest become markup.
  for (const style of page.querySelectorAll('style')) style.textContent = style.textContent.replaceAll('</', '<\\/');

  const root = page.createElement('ion-app');
  root.className = 'ios';
  root.append(page.importNode(content, true));
  page.body.className = 'print-view';
  page.body.append(root);
  return page.documentElement.outerHTML;
}

/** Prints a part of the screen, with the shop's own print styles, from a frame that is gone afterwards. */
export function print_content(content: HTMLElement, title: string, css: string): void {
  const frame = document.createElement('iframe');
  frame.title = title;
  frame.className = 'print-frame';
  // Its own scripts can't run; the app may still open the print dialog.
  frame.setAttribute('sandbox', 'allow-same-origin allow-modals');
  frame.srcdoc = print_page(content, title, css);
  frame.addEventListener('load', () => {
    frame.contentWindow?.addEventListener('afterprint', () => frame.remove());
    frame.contentWindow?.focus();
    frame.contentWindow?.print();
  });
  document.querySelector('.print-frame')?.remove();
  document.body.append(frame);
}
