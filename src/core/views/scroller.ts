/** The element that scrolls: the content itself, or the whole page where there is little room (`app.css`). */
export async function scroller_of(content: HTMLIonContentElement): Promise<HTMLElement> {
  const scroller = await content.getScrollElement();
  return getComputedStyle(scroller).overflowY === 'visible' ? content.closest<HTMLElement>('.ion-page')! : scroller;
}
