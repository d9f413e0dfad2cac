import { addIcons } from 'ionicons';

/** Registers icons for `ion-icon` by name. Each page registers those that it shows. */
export function use_icons(icons: Record<string, string>): void {
  addIcons(Object.fromEntries(Object.entries(icons).map(([name, svg]) => [name, `data:image/svg+xml;utf8,${svg}`])));
}
