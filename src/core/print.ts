/** Builds the page to print as a document, so that neither styles nor texts can become markup. */
function print_page(content: HTMLElement, title: string, css: string): string {
  const page = document.implementation.createHTMLDocument(title);
  const style = page.createElement('style');
  style.textContent = css;
  page.head.append(style);
  page.body.className = 'print-view ios';
  page.body.append(page.importNode(content, true));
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
