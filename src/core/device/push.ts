import { Service } from '@angular/core';
import type { PushNotification } from 'pushwoosh-cordova-plugin';

import { settings } from '../../settings';
import { set_badge } from './badge';
import { device_type, on_phone } from './platform';

/** The plugin's own types lack this method. */
type Plugin = PushNotification & { setShowPushnotificationAlert(show: boolean): void };

/** The phone's push service. In a browser, or in a build without the service, every method returns null. */
@Service()
export class PushDevice {
  private readonly plugin = on_phone && settings.pushwoosh_app_id ? start_plugin() : Promise.resolve(null);

  /** Asks for the permission, and returns the device's push token, or null after a refusal. */
  async register(): Promise<string | null> {
    const plugin = await this.plugin;
    if (!plugin) return null;
    const token = new Promise<string | null>((resolve) =>
      plugin.registerDevice(
        ({ pushToken }) => resolve(pushToken),
        () => resolve(null),
      ),
    );
    plugin.setShowPushnotificationAlert(true);
    return token;
  }

  /** Whether the phone's settings allow notifications. */
  async allowed(): Promise<boolean | null> {
    const plugin = await this.plugin;
    if (!plugin) return null;
    return new Promise((resolve) =>
      plugin.getRemoteNotificationStatus(
        ({ enabled }) => resolve(Number(enabled) === 1),
        () => resolve(false),
      ),
    );
  }

  async tags(): Promise<Record<string, unknown> | null> {
    const plugin = await this.plugin;
    if (!plugin) return null;
    return new Promise((resolve) =>
      plugin.getTags(resolve, (error) => {
        console.warn('The push service gave no tags', error);
        resolve(null);
      }),
    );
  }

  /** Removes the notifications that the phone still shows, and the number on the app's icon. */
  async clear(): Promise<void> {
    await set_badge('0');
    const plugin = await this.plugin;
    plugin?.clearNotificationCenter();
    plugin?.clearLocalNotification();
  }
}

/** The plugin is ready after "deviceready". The bridge also calls listeners that are added after that event. */
async function start_plugin(): Promise<Plugin> {
  await new Promise((resolve) => document.addEventListener('deviceready', resolve, { once: true }));
  const plugin = (window as unknown as { plugins: { pushNotification: Plugin } }).plugins.pushNotification;
  plugin.onDeviceReady({
    appid: settings.pushwoosh_app_id,
    projectid: device_type === 'android' ? settings.google_project_number : '',
    serviceName: '',
  });
  plugin.setMultiNotificationMode();
  plugin.setLightScreenOnNotification(false);
  return plugin;
}
