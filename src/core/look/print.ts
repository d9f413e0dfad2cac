import { on_phone } from '../device/platform';

/**
 * Builds the page as a document, so that neither styles nor texts can become markup. It has the app's light theme,
 * unless the shop's print styles change it.
 */
export function print_page(content: HTMLElement, title: string, css: string): string {
  const page = document.implementation.createHTMLDocument(title);
  const own_sheets = [...document.styleSheets].filter(({ href }) => !href || href.startsWith(location.origin));
  const app_rules = own_sheets.flatMap((sheet) => [...sheet.cssRules]);
  const styles = page.createElement('style');
  // The text of a style element isn't escaped, so an end tag in it would turn the rest into markup.
  styles.textContent = [...app_rules.map((rule) => rule.cssText), css].join('\n').replaceAll('</', '<\\/');
  page.head.append(styles);

  const root = page.createElement('ion-app');
  root.className = 'ios';
  root.append(page.importNode(content, true));
  page.body.className = 'print-view';
  page.body.append(root);
  return page.documentElement.outerHTML;
}

/** Prints a part of the screen, with the shop's own print styles. */
export async function print_content(content: HTMLElement, title: string, css: string): Promise<void> {
  const html = print_page(content, title, css);
  if (!on_phone) print_in_frame(html, title);
  else await (await import('@capgo/capacitor-printer')).Printer.printHtml({ html, name: 'MyDocument' });
}

function print_in_frame(html: string, title: string): void {
  const frame = document.createElement('iframe');
  frame.title = title;
  frame.className = 'print-frame';
  // Scripts in the frame can't run, but the app can open the print dialog.
  frame.setAttribute('sandbox', 'allow-same-origin allow-modals');
  frame.srcdoc = html;
  frame.addEventListener('load', () => {
    frame.contentWindow?.addEventListener('afterprint', () => frame.remove());
    frame.contentWindow?.focus();
    frame.contentWindow?.print();
  });
  document.querySelector('.print-frame')?.remove();
  document.body.append(frame);
}
