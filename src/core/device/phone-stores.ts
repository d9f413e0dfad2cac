import { Preferences } from '@capacitor/preferences';
import { NativeBiometric } from '@capgo/capacitor-native-biometric';

import { secrets } from '../stored-values';
import { type DeviceStore, named } from './store';

const stores: Record<'plain' | 'secret', DeviceStore> = {
  /** A phone that is short of space may empty the web view's own storage, so the bridge keeps the values. */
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

const deleted_app_forgotten = forget_deleted_app().catch(console.warn);

export async function phone_store(kind: 'plain' | 'secret'): Promise<DeviceStore> {
  await deleted_app_forgotten;
  return stores[kind];
}

/** An iPhone keeps the secrets of an app that was deleted: whoever installs it again must not be signed in by them. */
async function forget_deleted_app(): Promise<void> {
  const { keys } = await Preferences.keys();
  if (!keys.length) await Promise.all(secrets.map((key) => stores.secret.remove(named(key))));
}
