import { inject, Service } from '@angular/core';

import { CommonService } from '../common';
import { openLink } from '../open-link';
import { on_phone } from './platform';

/** Where the customer allows the app its notifications, its camera and its position. */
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
    const browser = browser_name(navigator.userAgent);
    if (browser) openLink(this.common.shop_info[`${browser}_settings_url`] ?? '');
  }
}

/** Browsers name those that they descend from too, so the order counts. */
function browser_name(agent: string): 'firefox' | 'chrome' | 'safari' | null {
  if (/Edg|OPR|SamsungBrowser/.test(agent)) return null;
  if (/Firefox|FxiOS/.test(agent)) return 'firefox';
  if (/Chrome|CriOS/.test(agent)) return 'chrome';
  return agent.includes('Safari') ? 'safari' : null;
}
