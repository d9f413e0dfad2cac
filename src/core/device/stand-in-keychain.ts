import type { Keychain } from './keychain';

/**
 * A phone's keychain for a browser. It is there once the browser's storage holds "face" or "touch" under
 * "stand-in:biometry", and asks a question in place of a look.
 */
export const stand_in_keychain: Keychain = {
  async isAvailable() {
    const biometry = localStorage.getItem('stand-in:biometry');
    return { isAvailable: !!biometry, biometryType: biometry === 'face' ? 2 : 1 };
  },
  async verifyIdentity(options) {
    if (!window.confirm(options?.reason)) throw new Error('Cancelled');
  },
  setData: async ({ value }) => localStorage.setItem('stand-in:keychain', value),
  getData: async () => ({ value: localStorage.getItem('stand-in:keychain') ?? '' }),
  isDataSaved: async () => ({ isSaved: localStorage.getItem('stand-in:keychain') !== null }),
  deleteData: async () => localStorage.removeItem('stand-in:keychain'),
};
