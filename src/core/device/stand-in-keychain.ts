import type { Keychain } from './keychain';

function change(operation: () => void): Promise<void> {
  if (localStorage.getItem('stand-in:locked')) return Promise.reject(new Error('The keychain is locked'));
  operation();
  return Promise.resolve();
}

/**
 * A phone's keychain for a browser. It exists when local storage has "face" or "touch" under "stand-in:biometry", and
 * asks a question instead of checking a face. With any value under "stand-in:locked" it refuses changes.
 */
export const stand_in_keychain: Keychain = {
  async isAvailable() {
    const biometry = localStorage.getItem('stand-in:biometry');
    return { isAvailable: !!biometry, biometryType: biometry === 'face' ? 2 : 1 };
  },
  async verifyIdentity(options) {
    if (!window.confirm(options?.reason)) throw new Error('Cancelled');
  },
  setData: ({ value }) => change(() => localStorage.setItem('stand-in:keychain', value)),
  getData: async () => ({ value: localStorage.getItem('stand-in:keychain') ?? '' }),
  isDataSaved: async () => ({ isSaved: localStorage.getItem('stand-in:keychain') !== null }),
  deleteData: () => change(() => localStorage.removeItem('stand-in:keychain')),
};
