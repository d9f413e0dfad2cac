import { writeFileSync } from 'node:fs';

import plist, { type PlistObject } from 'plist';

import { phone_project, settings } from '../../src/settings.ts';
import { change_file } from './change-file.ts';

const { calendar, camera, face, pictures, position } = phone_project.reasons;
const push = !!settings.pushwoosh_app_id;

const info = {
  CFBundleDisplayName: settings.shop_name,
  CFBundleURLTypes: [{ CFBundleURLName: settings.app_id, CFBundleURLSchemes: [settings.custom_scheme] }],
  NSCameraUsageDescription: camera,
  NSPhotoLibraryUsageDescription: pictures,
  NSPhotoLibraryAddUsageDescription: pictures,
  NSLocationWhenInUseUsageDescription: position,
  // The app never requests this, but the store wants a reason because the plugin's code could.
  NSLocationAlwaysAndWhenInUseUsageDescription: position,
  NSCalendarsUsageDescription: calendar,
  NSCalendarsFullAccessUsageDescription: calendar,
  NSFaceIDUsageDescription: face,
  ...(push && { UIBackgroundModes: ['remote-notification'] }),
};

const entitlements = {
  'com.apple.developer.associated-domains': [`applinks:${settings.domain_name}`],
  ...(push && { 'aps-environment': 'development' }),
};

export function write_ios(): void {
  change_file('ios/App/App/Info.plist', (text) => plist.build({ ...(plist.parse(text) as PlistObject), ...info }));
  writeFileSync('ios/App/App/App.entitlements', plist.build(entitlements));
  change_file('ios/App/App.xcodeproj/project.pbxproj', (project) =>
    project.includes('CODE_SIGN_ENTITLEMENTS')
      ? project
      : project.replace(/(\t*)INFOPLIST_FILE = /g, '$1CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n$&'),
  );
}
