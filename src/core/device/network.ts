import { on_phone } from './platform';

/** "none" when the device has no connection. */
export async function network_type(): Promise<string> {
  if (on_phone) return (await (await plugin()).Network.getStatus()).connectionType;
  return navigator.onLine ? 'unknown' : 'none';
}

export async function on_network_change(handler: (connected: boolean) => void): Promise<void> {
  if (on_phone) {
    await (await plugin()).Network.addListener('networkStatusChange', ({ connected }) => handler(connected));
    return;
  }
  window.addEventListener('online', () => handler(true));
  window.addEventListener('offline', () => handler(false));
}

const plugin = () => import('@capacitor/network');
