/*
 * Asks the device and app plugins for three answers at once and maps them to the server's field
 * names; if one call fails, the whole result rejects.
 */
import { App } from '@capacitor/app';
import { Device } from '@capacitor/device';

import type { DeviceFields } from '../server/actions';

export async function phone_facts(): Promise<Partial<DeviceFields>> {
  const [info, id, app] = await Promise.all([Device.getInfo(), Device.getId(), App.getInfo()]);
  return {
    os_type: info.platform,
    device_model: info.model,
    device_version: info.osVersion,
    device_manufacturer: info.manufacturer,
    device_id: id.identifier,
    app_version_number: app.version,
    app_build_number: app.build,
  };
}
