/** Marks each picture that fails to load, for the theme, until another one loads in its place. */
export function mark_lost_pictures(): void {
  const mark = ({ target, type }: Event) => {
    if (target instanceof HTMLImageElement) target.classList.toggle('lost', type === 'error');
  };
  document.addEventListener('error', mark, true);
  document.addEventListener('load', mark, true);
}
