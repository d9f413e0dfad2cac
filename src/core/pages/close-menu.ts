/** Closes the open side menu when a page or a dialog opens. */
export function close_menu(): void {
  void document.querySelector<HTMLIonMenuElement>('ion-menu.show-menu')?.close();
}
