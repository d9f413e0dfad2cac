import type { NativeBiometricPlugin } from '@capgo/capacitor-native-biometric';

import { settings } from '../../settings';
import { on_phone } from './platform';

/** The part of the phone's keychain that is used: it gives a text out only to its owner's face or finger. */
export interface Keychain extends Pick<
  NativeBiometricPlugin,
  'verifyIdentity' | 'setData' | 'getData' | 'isDataSaved' | 'deleteData'
> {
  isAvailable(): Promise<{ isAvailable: boolean; biometryType: number }>;
}

/** What signs a member in again. */
interface KeychainLoginData {
  auth_token: string;
  subscriber_id: string;
}

const key = 'tvx_keychain_key';
/** The plugin's numbers for a face: by the one maker and by the other. */
const faces = [2, 4];

/** Without a keychain, and when it fails, there is no answer. */
async function ask<T>(operation: (keychain: Keychain) => Promise<T>): Promise<T | undefined> {
  try {
    // In a browser the plugin has a keychain too, which lets anybody in.
    if (on_phone) return await operation((await import('@capgo/capacitor-native-biometric')).NativeBiometric);
    if (settings.stand_ins) return await operation((await settings.stand_ins()).stand_in_keychain);
  } catch (error) {
    console.warn('No answer from the keychain', error);
  }
  return undefined;
}

export async function biometry_type(): Promise<'face' | 'touch' | ''> {
  const owner = await ask((keychain) => keychain.isAvailable());
  if (!owner?.isAvailable) return '';
  return faces.includes(owner.biometryType) ? 'face' : 'touch';
}

/** Keeps the data without a check; only reading it asks for one. Returns whether the keychain has taken it. */
export async function save_keychain_data(data: KeychainLoginData): Promise<boolean> {
  const taken = ask(async (keychain) => {
    await keychain.setData({ key, value: JSON.stringify(data) });
    return true;
  });
  return !!(await taken);
}

/** Nothing when the check fails, is cancelled or can't be made; an empty record when the entry can't be read. */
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
