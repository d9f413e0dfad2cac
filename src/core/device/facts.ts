import { Service } from '@angular/core';
import type { DeviceInfo } from '@capacitor/device';

import type { DeviceFields } from '../actions';
import { on_phone } from './platform';

/** What the device and the installed app say of themselves; read once at start. */
@Service()
export class DeviceFacts {
  /** The push service's tags of these names, at their last reading. */
  time_sensitive_notifications = false;
  scheduled_summary = false;

  private info?: DeviceInfo;
  private identifier = '';
  private app?: { version: string; build: string };

  async read(): Promise<void> {
    const { Device } = await import('@capacitor/device');
    const [info, id] = await Promise.all([Device.getInfo(), Device.getId()]);
    this.identifier = id.identifier;
    if (on_phone) this.app = await (await import('@capacitor/app')).App.getInfo();
    this.info = info;
  }

  /** Describes the device in a request; until the device has been read, only its push token is known. */
  fields(device_token: string | null): DeviceFields {
    const { info, app } = this;
    if (!info) return { device_token };
    return {
      device_token,
      os_type: info.platform,
      device_model: info.model,
      device_version: info.osVersion,
      device_manufacturer: info.manufacturer,
      ...(app && { app_version_number: app.version, app_build_number: app.build }),
      ...(this.identifier && { device_id: this.identifier }),
      time_sensitive_notifications: this.time_sensitive_notifications,
      scheduled_summary: this.scheduled_summary,
    };
  }
}
