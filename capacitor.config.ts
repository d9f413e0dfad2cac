import type { CapacitorConfig } from '@capacitor/cli';

import { settings } from './src/settings';

const config: CapacitorConfig = {
  appId: settings.app_id,
  appName: settings.shop_name,
  webDir: 'www',
};

export default config;
