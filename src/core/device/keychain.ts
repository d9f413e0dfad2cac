import type { NativeBiometricPlugin } from '@capgo/capacitor-native-biometric';

import { settings } from '../../settings';
import { on_phone } from './platform';

/**
 * The part of the phone's keychain that the app uses. It checks the owner's face or finger before it returns a text.
 */
export interface Keychain extends Pick<
  NativeBiometricPlugin,
  'verifyIdentity' | 'setData' | 'getData' | 'isDataSaved' | 'deleteData'
> {
  isAvailable(): Promise<{ isAvailable: boolean; biometryType: number }>;
}

/** With this a member can sign in again. */
interface KeychainLoginData {
  auth_token: string;
  subscriber_id: string;
}

const key = 'tvx_keychain_key';
/** The plugin's numbers for face recognition, on iPhones and on Android phones. */
const faces = [2, 4];

/** Returns nothing when there is no keychain, or when it fails. */
async function ask<T>(operation: (keychain: Keychain) => Promise<T>): Promise<T | undefined> {
  try {
    // In a browser the plugin has a keychain too, but it checks nobody.
    if (on_phone) return await operation((await import('@capgo/capacitor-native-biometric')).NativeBiometric);
    if (settings.stand_ins) return await operation((await settings.stand_ins()).stand_in_keychain);
  } catch (error) {
    console.warn('No reply from the keychain', error);
  }
  return undefined;
}

export async function biometry_type(): Promise<'face' | 'touch' | ''> {
  const owner = await ask((keychain) => keychain.isAvailable());
  if (!owner?.isAvailable) return '';
  return faces.includes(owner.biometryType) ? 'face' : 'touch';
}

/** Saving needs no check, only reading does. Returns whether the data was saved. */
export async function save_keychain_data(data: KeychainLoginData): Promise<boolean> {
  const saved = ask(async (keychain) => {
    await keychain.setData({ key, value: JSON.stringify(data) });
    return true;
  });
  return !!(await saved);
}

/**
 * Returns nothing when the check fails, is cancelled or isn't possible; an empty record when the entry can't be read.
 */
export async function verify_keychain_data(reason: string): Promise<Partial<KeychainLoginData> | undefined> {
  const data = await ask(async (keychain) => {
    await keychain.verifyIdentity({ reason, title: reason });
    return keychain.getData({ key }).catch(() => ({ value: '' }));
  });
  return data && read(data.value);
}

function read(text: string): Partial<KeychainLoginData> {
  try {
    return (JSON.parse(text) as KeychainLoginData | null) ?? {};
  } catch {
    return {};
  }
}

export async function check_keychain_key_saved(): Promise<boolean> {
  return !!(await ask((keychain) => keychain.isDataSaved({ key })))?.isSaved;
}

export async function remove_keychain_key_saved(): Promise<void> {
  await ask((keychain) => keychain.deleteData({ key }));
}
