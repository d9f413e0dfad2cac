const title = 'There is a new version';

/**
 * Asks whether to load the app's new release, when the server has deleted code of the old one. Uses the browser's
 * dialog, as the code of the app's own may be gone too.
 */
export function ask_for_renewal(): Promise<boolean> {
  const dialog = document.createElement('dialog');
  dialog.className = 'plain-question';
  dialog.ariaLabel = title;
  dialog.innerHTML = `
    <form method="dialog">
      <h2>${title}</h2>
      <p>Do you want to load it now? What you have typed on this page will be lost.</p>
      <button>Not now</button>
      <button value="load">Load it now</button>
    </form>`;
  document.body.append(dialog);
  dialog.showModal();
  return new Promise((resolve) => {
    dialog.addEventListener('close', () => {
      dialog.remove();
      resolve(dialog.returnValue === 'load');
    });
  });
}
