import { on_phone } from './platform';

/** Milliseconds after which a new connection is reported. Requests that are sent at once still fail. */
const settling = 500;

/** "none" when the device has no connection. */
export async function network_type(): Promise<string> {
  if (on_phone) return (await (await plugin()).Network.getStatus()).connectionType;
  return navigator.onLine ? 'unknown' : 'none';
}

export async function on_network_change(handler: (connected: boolean) => void): Promise<void> {
  const report = async (connected: boolean) => {
    if (connected) {
      await new Promise((later) => setTimeout(later, settling));
      if ((await network_type()) === 'none') return;
    }
    handler(connected);
  };
  if (on_phone) {
    await (await plugin()).Network.addListener('networkStatusChange', ({ connected }) => void report(connected));
    return;
  }
  window.addEventListener('online', () => void report(true));
  window.addEventListener('offline', () => void report(false));
}

const plugin = () => import('@capacitor/network');
