import { on_phone } from './platform';

/** Whether the phone lets the app know where it is. */
export async function position_usable(): Promise<boolean> {
  if (!on_phone) return false;
  try {
    return (await (await plugin()).Geolocation.checkPermissions()).location !== 'denied';
  } catch {
    return false;
  }
}

/** The phone's settings cover the app while the customer changes them; afterwards it gets the focus back. */
export function on_position_change(handler: (usable: boolean) => void): void {
  if (on_phone) window.addEventListener('focus', () => void position_usable().then(handler));
}

/** Asks for the position, and with it for the permission. False when it is refused. */
export async function ask_position(): Promise<boolean> {
  try {
    await (await plugin()).Geolocation.getCurrentPosition({ enableHighAccuracy: true, timeout: 10_000, maximumAge: 0 });
    return true;
  } catch {
    return position_usable();
  }
}

const plugin = () => import('@capacitor/geolocation');
