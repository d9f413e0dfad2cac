/**
 * Adds a feature's style sheet to the theme. Each page adds the sheets that it needs, so they load with the page and
 * not with the start. They are never removed, as they only style the feature's own blocks.
 */
export function use_styles(source: string): void {
  if ([...document.head.querySelectorAll('style')].some((style) => style.textContent === source)) return;
  const style = document.createElement('style');
  style.textContent = source;
  // The shop's own rules stay last, so that they win.
  document.head.insertBefore(style, document.getElementById('custom_style'));
}
