import type { CapacitorConfig } from '@capacitor/cli';

import { dependencies } from './package.json';
import { settings } from './src/settings';

const config: CapacitorConfig = {
  appId: settings.app_id,
  appName: settings.shop_name,
  webDir: 'www',
  includePlugins: Object.keys(dependencies).filter(
    (name) => settings.pushwoosh_app_id || name !== 'pushwoosh-cordova-plugin',
  ),
  // Facebook's code asks for the phone's advertising id, which a store wants to have explained.
  plugins: { SocialLogin: { providers: { facebook: !!settings.facebook_app_id } } },
};

export default config;
