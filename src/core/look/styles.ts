/**
 * Adds a feature's style sheet to the theme. Each page names those whose blocks it shows, so that they come with its code
 * and not with the app's start. They stay: their rules are about their own blocks alone.
 */
export function use_styles(source: string): void {
  if ([...document.head.querySelectorAll('style')].some((style) => style.textContent === source)) return;
  const style = document.createElement('style');
  style.textContent = source;
  // The shop's own rules have the last word.
  document.head.insertBefore(style, document.getElementById('custom_style'));
}
