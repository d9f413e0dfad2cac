/** The first heading with a text, which names its page or dialog. */
export function first_heading(place: Element): HTMLElement | undefined {
  return [...place.querySelectorAll<HTMLElement>('h1, h2, h3, [role="heading"]')].find(heading_text);
}

export function heading_text(heading: Element): string {
  return heading.getAttribute('aria-label') || heading.textContent.trim();
}

/** Lets a heading take the focus, without scrolling to it. */
export function focus_heading(heading: HTMLElement): void {
  heading.tabIndex = -1;
  // The framework calls this too, to return the focus after a dialog, and would scroll to the heading.
  heading.focus = () => HTMLElement.prototype.focus.call(heading, { preventScroll: true });
  heading.focus();
}
