/** Marks each picture that doesn't come, for the theme, until another one takes its place. */
export function mark_lost_pictures(): void {
  const mark = ({ target, type }: Event) => {
    if (target instanceof HTMLImageElement) target.classList.toggle('lost', type === 'error');
  };
  document.addEventListener('error', mark, true);
  document.addEventListener('load', mark, true);
}
