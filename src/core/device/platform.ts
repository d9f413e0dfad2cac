import { Capacitor } from '@capacitor/core';

/** Where the app runs: in a browser, or in the web view of a phone. */
export const device_type = ((): 'browser' | 'ios' | 'android' => {
  const platform = Capacitor.getPlatform();
  return platform === 'ios' || platform === 'android' ? platform : 'browser';
})();

export const on_phone = device_type !== 'browser';
