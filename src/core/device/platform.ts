/** The bridge between the page and the phone. The phone adds it before the app's code runs. */
const bridge = (globalThis as { Capacitor?: { getPlatform(): string } }).Capacitor;

/** Where the app runs: in a browser, or in the web view of a phone. */
export const device_type = ((): 'browser' | 'ios' | 'android' => {
  const platform = bridge?.getPlatform();
  return platform === 'ios' || platform === 'android' ? platform : 'browser';
})();

export const on_phone = device_type !== 'browser';
