import { settings } from '../../settings';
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

/** A phone that is short of space may empty the web view's own storage, so the bridge keeps the values. */
const in_preferences: DeviceStore = {
  get: async (key) => (await (await preferences()).Preferences.get({ key })).value,
  set: async (key, value) => (await preferences()).Preferences.set({ key, value }),
  remove: async (key) => (await preferences()).Preferences.remove({ key }),
};
const preferences = () => import('@capacitor/preferences');

const in_keychain: DeviceStore = {
  async get(key) {
    const { NativeBiometric } = await keychain();
    return (await NativeBiometric.isDataSaved({ key })).isSaved ? (await NativeBiometric.getData({ key })).value : null;
  },
  set: async (key, value) => (await keychain()).NativeBiometric.setData({ key, value }),
  remove: async (key) => (await keychain()).NativeBiometric.deleteData({ key }),
};
const keychain = () => import('@capgo/capacitor-native-biometric');

/** Whether the app was never used since it was installed. A reading that fails says nothing about it. */
export async function is_newly_installed(): Promise<boolean> {
  if (!on_phone) return false;
  try {
    return !(await (await preferences()).Preferences.keys()).keys.length;
  } catch {
    return false;
  }
}

const named = (key: string): string => `${settings.database_name}/${key}`;

/** The store for plain values, or the one for secrets. */
export function device_store(kind: 'plain' | 'secret'): DeviceStore {
  const store = !on_phone ? in_browser : kind === 'secret' ? in_keychain : in_preferences;
  return {
    get: (key) => store.get(named(key)),
    set: (key, value) => store.set(named(key), value),
    remove: (key) => store.remove(named(key)),
  };
}

/** The tabs of a browser share their store. `handler` gets what another one has written; null when it was removed. */
export function on_changed_elsewhere(key: string, handler: (value: string | null) => void): void {
  addEventListener('storage', (event) => {
    if (event.key === named(key)) handler(event.newValue);
  });
}
