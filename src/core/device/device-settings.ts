import { inject, Service } from '@angular/core';

import { CommonService } from '../common';
import { openLink } from '../pages/open-link';
import { browser_name } from './browser';
import { on_phone } from './platform';

/** The settings in which the customer allows notifications, the camera and the position. */
@Service()
export class DeviceSettings {
  private readonly common = inject(CommonService);

  /** Opens the app's page in the phone's settings; in a browser, the shop's help on that browser's settings. */
  async openDeviceSetting(): Promise<void> {
    if (on_phone) {
      const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
      await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App });
      return;
    }
    const {
      chrome_settings_url: chrome,
      firefox_settings_url: firefox,
      safari_settings_url: safari,
    } = this.common.shop_info;
    const help = new Map([
      ['chrome', chrome],
      ['firefox', firefox],
      ['safari', safari],
    ]);
    openLink(help.get(browser_name()) ?? '');
  }
}
