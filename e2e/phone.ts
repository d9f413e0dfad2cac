import type { Page } from '@playwright/test';

type Method = (options: Record<string, string>) => unknown;
type Listener = (data?: object) => void;

/** What a test can check and do on the simulated phone. */
interface PhoneWindow {
  /** The plugins' methods that the app has called, such as "App.exitApp". */
  called_plugins: string[];
  tell_app(event: string, data?: object): void;
  press_back(): void;
}

/**
 * Simulates a phone's plugins in the page, so that the app starts as on a phone. Methods that are missing here fail, as
 * on a phone without them.
 */
function bridge(platform: 'android' | 'ios'): void {
  if (window !== top) return;

  const keychain = (key = '') => `keychain/${key}`;
  const plugins: Record<string, Record<string, Method>> = {
    App: { exitApp: () => null, getInfo: () => ({ version: '7.9.7', build: '12' }) },
    // An iPhone that has never asked its owner about notifications.
    Badge: { checkPermissions: () => ({ display: platform === 'ios' ? 'prompt' : 'granted' }), set: () => null },
    Device: {
      getInfo: () => ({ platform, model: 'Phone', osVersion: '26' }),
      getId: () => ({ identifier: 'phone-1' }),
    },
    Geolocation: { checkPermissions: () => ({ location: 'denied' }) },
    Keyboard: platform === 'ios' ? { setAccessoryBarVisible: () => null } : {},
    NativeBiometric: {
      isAvailable: () => ({ isAvailable: false, biometryType: 0 }),
      isDataSaved: ({ key }) => ({ isSaved: localStorage.getItem(keychain(key)) !== null }),
      getData: ({ key }) => ({ value: localStorage.getItem(keychain(key)) }),
      setData: ({ key, value }) => localStorage.setItem(keychain(key), value!),
      deleteData: ({ key }) => localStorage.removeItem(keychain(key)),
    },
    Network: { getStatus: () => ({ connected: true, connectionType: 'wifi' }) },
    Preferences: {
      keys: () => ({ keys: Object.keys(localStorage).filter((key) => !key.startsWith(keychain())) }),
      get: ({ key }) => ({ value: localStorage.getItem(key!) }),
      set: ({ key, value }) => localStorage.setItem(key!, value!),
      remove: ({ key }) => localStorage.removeItem(key!),
    },
    SplashScreen: { show: () => null, hide: () => null },
    StatusBar: {
      setBackgroundColor: () => null,
      setOverlaysWebView: () => null,
      setStyle: () => null,
      show: () => null,
    },
  };

  const called_plugins: string[] = [];
  const listeners: Record<string, Listener[]> = {};
  const phone: PhoneWindow = {
    called_plugins,
    tell_app: (event, data) => listeners[event]!.forEach((listener) => listener(data)),
    press_back() {
      if (listeners['App.backButton']) document.dispatchEvent(new Event('backbutton'));
      else history.back();
    },
  };
  const method = (name: string, rtype = 'promise') => ({ name, rtype });
  Object.assign(window, phone, {
    ...(platform === 'android' && { androidBridge: {} }),
    Capacitor: {
      getPlatform: () => platform,
      isNativePlatform: () => true,
      PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
        name,
        methods: [...Object.keys(methods).map((name) => method(name)), method('addListener', 'callback')],
      })),
      nativePromise: async (plugin: string, method: string, options: Record<string, string> = {}) => {
        called_plugins.push(`${plugin}.${method}`);
        return plugins[plugin]![method]!(options);
      },
      nativeCallback: async (plugin: string, _method: string, options: { eventName: string }, listener: Listener) => {
        (listeners[`${plugin}.${options.eventName}`] ??= []).push(listener);
      },
    },
  });
  if (platform === 'ios') Object.defineProperty(window, 'webkit', { value: { messageHandlers: { bridge: {} } } });
}

/** The simulated phone on which the page runs. */
export class Phone {
  private readonly page: Page;

  private constructor(page: Page) {
    this.page = page;
  }

  /** Call this before the app opens. */
  static async around(page: Page, platform: 'android' | 'ios'): Promise<Phone> {
    await page.addInitScript(bridge, platform);
    return new Phone(page);
  }

  async opens_link(url: string): Promise<void> {
    await this.page.evaluate((url) => (window as unknown as PhoneWindow).tell_app('App.appUrlOpen', { url }), url);
  }

  /** The customer taps a notification with this data of the server. */
  async taps_notification(userdata: object): Promise<void> {
    await this.page.evaluate((userdata) => {
      document.dispatchEvent(Object.assign(new Event('push-notification'), { notification: { userdata } }));
    }, userdata);
  }

  /** The customer uses another app for so long, such as "11:00:00". The page needs a clock of its own. */
  async is_away(duration: string): Promise<void> {
    await this.page.evaluate(() => (window as unknown as PhoneWindow).tell_app('App.pause'));
    await this.page.clock.fastForward(duration);
    await this.page.evaluate(() => (window as unknown as PhoneWindow).tell_app('App.resume'));
  }

  async presses_back(): Promise<void> {
    await this.page.evaluate(() => (window as unknown as PhoneWindow).press_back());
  }

  async called(method: string): Promise<boolean> {
    return this.page.evaluate((method) => (window as unknown as PhoneWindow).called_plugins.includes(method), method);
  }

  /** An iPhone keeps the entries in its keychain. */
  async deletes_app(): Promise<void> {
    // The running app would write to the storage again.
    await this.page.goto('/ngsw.json');
    await this.page.evaluate(() => {
      for (const key of Object.keys(localStorage)) if (!key.startsWith('keychain/')) localStorage.removeItem(key);
    });
  }
}
