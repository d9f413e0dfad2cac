import { to_count } from '../common';
import { on_phone } from './platform';

/** Shows a number on the app's icon; 0 removes it. */
export async function set_badge(count: string): Promise<void> {
  if (!on_phone) return;
  const { Badge } = await import('@capawesome/capacitor-badge');
  // Without the permission an iPhone would ask for it here, even when a member signs out.
  const { display } = await Badge.checkPermissions();
  if (display === 'granted') await Badge.set({ count: to_count(count) });
}
