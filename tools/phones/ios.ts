import { phone_project, settings } from '../../src/settings.ts';
import { change_file } from './change-file.ts';
import { update_plist } from './update-plist.ts';
import { next_build, version } from './version.ts';

/** Older ones don't understand a part of the built app. */
const oldest_system = '16.4';

const { calendar, camera, face, pictures, position } = phone_project.reasons;
const push = !!settings.pushwoosh_app_id;

/** Google's sign-in returns to the app through its id, read from right to left. */
const google_scheme = settings.google_ios_client_id.split('.').reverse().join('.');

const info = {
  CFBundleDisplayName: settings.shop_name,
  CFBundleURLTypes: [
    { CFBundleURLName: settings.app_id, CFBundleURLSchemes: [settings.custom_scheme, google_scheme].filter(Boolean) },
  ],
  // The app leaves all encryption to the system.
  ITSAppUsesNonExemptEncryption: false,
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
  ...(settings.apple_client_id && { 'com.apple.developer.applesignin': ['Default'] }),
  ...(settings.merchant_identifier && {
    'com.apple.developer.in-app-payments': [settings.merchant_identifier],
  }),
};

/** What the shop's platform stores about a member. */
const collected = [
  'Name',
  'EmailAddress',
  'PhoneNumber',
  'UserID',
  'DeviceID',
  'PhotosorVideos',
  'PurchaseHistory',
  // The name on a card, its expiry and ZIP.
  'PaymentInfo',
  'CustomerSupport',
  // Reviews.
  'OtherUserContent',
  // Vehicles and birthdays.
  'OtherDataTypes',
];

const privacy = {
  NSPrivacyTracking: false,
  NSPrivacyTrackingDomains: [],
  NSPrivacyCollectedDataTypes: collected.map((type) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
    NSPrivacyCollectedDataTypeLinked: true,
    NSPrivacyCollectedDataTypeTracking: false,
    NSPrivacyCollectedDataTypePurposes: ['NSPrivacyCollectedDataTypePurposeAppFunctionality'],
  })),
  NSPrivacyAccessedAPITypes: [
    {
      NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryUserDefaults',
      // The app reads only what it has stored itself.
      NSPrivacyAccessedAPITypeReasons: ['CA92.1'],
    },
  ],
};

export function write_ios(): void {
  update_plist('Info.plist', info);
  update_plist('App.entitlements', entitlements);
  update_plist('PrivacyInfo.xcprivacy', privacy);
  change_file('ios/App/App.xcodeproj/project.pbxproj', (project) =>
    with_privacy(with_entitlements(project))
      .replace(/(?<=MARKETING_VERSION = )[^;]+/g, version)
      .replace(/(?<=CURRENT_PROJECT_VERSION = )\d+/g, next_build)
      .replace(/(?<=IPHONEOS_DEPLOYMENT_TARGET = )[\d.]+/g, raise_system),
  );
  change_file('ios/App/Podfile', (podfile) => podfile.replace(/(?<=platform :ios, ')[\d.]+/, raise_system));
}

function with_entitlements(project: string): string {
  return project.includes('CODE_SIGN_ENTITLEMENTS')
    ? project
    : project.replace(/(\t*)INFOPLIST_FILE = /g, '$1CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n$&');
}

/** Lists the privacy manifest wherever the project lists config.xml, which is a resource too. */
function with_privacy(project: string): string {
  return project.includes('PrivacyInfo.xcprivacy')
    ? project
    : project.replace(/^.*\/\* config\.xml .*\n/gm, (line) => {
        const copy = line.replaceAll('config.xml', 'PrivacyInfo.xcprivacy');
        // Its entries need ids of their own.
        return line + copy.replace(/\b[\dA-F]{4}(?=[\dA-F]{20}\b)/g, 'C0DE');
      });
}

function raise_system(last: string): string {
  return Number(last) < Number(oldest_system) ? oldest_system : last;
}
