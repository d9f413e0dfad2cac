import { addIcons } from 'ionicons';

/** Makes drawings known to `ion-icon` under their names. Each page names the icons that it shows. */
export function use_icons(icons: Record<string, string>): void {
  addIcons(Object.fromEntries(Object.entries(icons).map(([name, svg]) => [name, `data:image/svg+xml;utf8,${svg}`])));
}
