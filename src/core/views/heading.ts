/** The first heading with a text, which names its page or dialog. */
export function first_heading(place: Element): HTMLElement | undefined {
  return [...place.querySelectorAll<HTMLElement>('h1, h2, h3, [role="heading"]')].find(heading_text);
}

export function heading_text(heading: Element): string {
  return heading.getAttribute('aria-label') || heading.textContent.trim();
}
