/*
 * Copies text through the plugin on a phone, and through the browser's own API elsewhere.
 */
import { on_phone } from './platform';

/** Fails when the device refuses. */
export async function copy(text: string): Promise<void> {
  if (on_phone) await (await import('@capacitor/clipboard')).Clipboard.write({ string: text });
  else await navigator.clipboard.writeText(text);
}
