import { afterNextRender, effect, ElementRef, inject, Injector } from '@angular/core';

/**
 * Keeps the rows on screen in place when a reload adds others above them. Most browsers do so by themselves, but Safari
 * and iPhones don't. Call it in the constructor of the component that renders the rows.
 */
export function keep_rows_in_place(rows: () => unknown): void {
  if (CSS.supports('overflow-anchor', 'auto')) return;
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  // Runs before the new rows are rendered.
  effect(() => {
    rows();
    const content = element.closest('ion-content');
    const [first, ...others] = element.querySelectorAll('ion-list > *');
    const edge = content?.getBoundingClientRect().top ?? 0;
    // A list at its top shows new rows.
    if (!content || !first || first.getBoundingClientRect().top >= edge) return;
    const row = [first, ...others].find((row) => row.getBoundingClientRect().bottom > edge);
    if (row) hold(content, row, injector);
  });
}

function hold(content: HTMLIonContentElement, row: Element, injector: Injector): void {
  let place = place_of(row);
  const scroll = async () => {
    const scroller = await content.getScrollElement();
    // New rows grow while they render.
    for (let height = 0; row.isConnected && height !== scroller.scrollHeight;) {
      height = scroller.scrollHeight;
      const moved = place_of(row) - place;
      if (moved) scroller.scrollTop += moved;
      place += moved;
      await new Promise(requestAnimationFrame);
    }
  };
  afterNextRender(() => void scroll(), { injector });
}

/** Measured from the start of its list, so that it doesn't change when the customer scrolls. */
function place_of(row: Element): number {
  return row.getBoundingClientRect().top - row.parentElement!.getBoundingClientRect().top;
}
