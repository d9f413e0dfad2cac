import { scroller_of } from '../core/views/scroller';

/** What somebody types into; the card service has its fields in frames. */
const fields = '#mainContent :is(input, textarea, iframe)';

/**
 * Keeps the customer's place in the page when a phone is turned, or when its keyboard opens, grows or closes: if that
 * changes which element scrolls, the new one begins at its top.
 */
export function keep_place(): void {
  let scroller: HTMLElement | undefined;
  /** What is in the middle of the screen, and which share of its height is above that. Nothing at the top of the page. */
  let shown: Element | null = null;
  let share_above = 0;
  /** What still has the focus although the customer has scrolled away from it. */
  let left_behind: Element | null = null;

  const find_scroller = async (): Promise<void> => {
    const content = document.querySelector<HTMLIonContentElement>('#mainContent ion-content');
    scroller = content ? await scroller_of(content) : undefined;
  };
  const above_middle = ({ top }: DOMRect) => innerHeight / 2 - top;

  const remember = async (): Promise<void> => {
    await find_scroller();
    const middle = document.elementFromPoint(innerWidth / 2, innerHeight / 2);
    // A dialog covers the page, which has to keep its place.
    if (!middle?.closest('#mainContent')) return;
    const focused = document.activeElement!;
    const { top, bottom } = focused.getBoundingClientRect();
    left_behind = bottom < 0 || top > innerHeight ? focused : null;
    shown = scroller?.scrollTop ? middle : null;
    if (!shown) return;
    const box = shown.getBoundingClientRect();
    share_above = above_middle(box) / box.height;
  };

  const restore = async (): Promise<void> => {
    const before = scroller;
    await find_scroller();
    // If the scroller before is gone, another page has opened, which finds its own place.
    if (!scroller || scroller === before || before?.isConnected === false) return;
    const focused = document.activeElement;
    const is_typing = !!focused?.matches(fields) && focused !== left_behind;
    const box = (is_typing ? focused : shown)?.getBoundingClientRect();
    const distance = box && (is_typing ? 0.5 : share_above) * box.height - above_middle(box);
    // The browser may have scrolled it to an older place.
    scroller.scrollTo(0, distance === undefined ? 0 : scroller.scrollTop + distance);
  };

  document.addEventListener('focusin', () => void remember());
  document.addEventListener('ionScrollEnd', () => void remember());
  // For the whole page. Older iPhones don't report the end of a scroll.
  document.addEventListener('scroll', () => void remember(), { capture: true });
  addEventListener('resize', () => void restore());
}
