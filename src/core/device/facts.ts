import { Service, signal, untracked } from '@angular/core';

import { settings } from '../../settings';
import type { DeviceFields } from '../server/actions';
import { on_phone } from './platform';
import { random_id } from './random-id';

/** Describes the device and the installed app to the server. */
@Service()
export class DeviceFacts {
  /** How the phone treats the app's notifications, from the newest tags of the push service. */
  readonly notifications = signal({ time_sensitive_notifications: false, scheduled_summary: false });

  private facts = on_phone ? undefined : browser_facts();

  /** A phone replies asynchronously. Until then requests only contain the push token. */
  async read(): Promise<void> {
    if (on_phone) this.facts = await (await import('./phone-facts')).phone_facts();
  }

  fields(device_token: string | null): DeviceFields {
    if (!this.facts) return { device_token };
    return { device_token, ...this.facts, ...untracked(this.notifications) };
  }
}

/** Reads the first brackets of the user agent, such as "Linux; Android 14; Pixel 8". */
export function device_in(user_agent: string): Pick<DeviceFields, 'device_model' | 'device_version'> {
  const about = /\((.*?)\)/.exec(user_agent)?.[1] ?? '';
  const words = about.split('; ');
  const version = /(?:Android|Mac OS X|OS|Windows NT) ([\d._]+)/.exec(about)?.[1] ?? '';
  const model = about.includes('Android') ? words.at(-1)!.split(' Build')[0]! : words[0]!;
  return { device_model: model, device_version: version.replaceAll('_', '.') };
}

function browser_facts(): Partial<DeviceFields> {
  const device_id = browser_id();
  return { os_type: 'web', ...device_in(navigator.userAgent), device_manufacturer: navigator.vendor, device_id };
}

/** A browser has no device id, so the app stores a random one. If that fails, the id lasts for this run. */
function browser_id(): string {
  const key = `${settings.database_name}/device_id`;
  const fresh = random_id();
  try {
    const stored = localStorage.getItem(key);
    if (stored) return stored;
    localStorage.setItem(key, fresh);
  } catch (error) {
    console.warn('The browser stores nothing', error);
  }
  return fresh;
}
