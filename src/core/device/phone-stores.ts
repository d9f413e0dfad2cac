import { Preferences } from '@capacitor/preferences';
import { NativeBiometric } from '@capgo/capacitor-native-biometric';

import type { DeviceStore } from './store';

const stores: Record<'plain' | 'secret', DeviceStore> = {
  /** A phone that is short of space may empty the web view's storage, so the phone itself stores the values. */
  plain: {
    get: async (key) => (await Preferences.get({ key })).value,
    set: (key, value) => Preferences.set({ key, value }),
    remove: (key) => Preferences.remove({ key }),
  },
  secret: {
    get: async (key) =>
      (await NativeBiometric.isDataSaved({ key })).isSaved ? (await NativeBiometric.getData({ key })).value : null,
    set: (key, value) => NativeBiometric.setData({ key, value }),
    remove: (key) => NativeBiometric.deleteData({ key }),
  },
};

let deleted_app_forgotten: Promise<void> | undefined;

/** `secrets` are all keys that the secret store may contain. */
export async function phone_store(kind: 'plain' | 'secret', secrets: string[]): Promise<DeviceStore> {
  await (deleted_app_forgotten ??= forget_deleted_app(secrets).catch(console.warn));
  return stores[kind];
}

/** An iPhone keeps the secrets of a deleted app. They must not sign in somebody who installs the app again. */
async function forget_deleted_app(secrets: string[]): Promise<void> {
  const { keys } = await Preferences.keys();
  if (!keys.length) await Promise.all(secrets.map((key) => stores.secret.remove(key)));
}
