/** A side menu gives way to whatever opens. */
export function close_menu(): void {
  void document.querySelector<HTMLIonMenuElement>('ion-menu.show-menu')?.close();
}
