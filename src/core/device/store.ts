import { database_name } from '../../settings';
import { secrets } from './stored-values';
import { on_phone } from './platform';

/** Texts that outlive a run of the app. */
export interface DeviceStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}

const in_browser: DeviceStore = {
  get: async (key) => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
  remove: async (key) => localStorage.removeItem(key),
};

export const named = (key: string): string => `${database_name}/${key}`;

export function device_store(kind: 'plain' | 'secret'): DeviceStore {
  const store = async () =>
    on_phone ? (await import('./phone-stores')).phone_store(kind, secrets.map(named)) : in_browser;
  return {
    get: async (key) => (await store()).get(named(key)),
    set: async (key, value) => (await store()).set(named(key), value),
    remove: async (key) => (await store()).remove(named(key)),
  };
}

/**
 * Browser tabs share their storage. `handler` gets the value that another tab has written, or null when it was removed.
 */
export function on_changed_elsewhere(key: string, handler: (value: string | null) => void): void {
  addEventListener('storage', (event) => {
    if (event.key === named(key)) handler(event.newValue);
  });
}
