import { link_paths } from '../../src/core/shop/link-paths.ts';
import { phone_project, settings } from '../../src/settings.ts';
import { change_file } from './change-file.ts';
import { next_build, version } from './version.ts';

const folder = 'android/app/src/main';

/** Photos need no permission, as the phone's own camera app takes them. */
const permissions = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'READ_CALENDAR',
  'WRITE_CALENDAR',
  'POST_NOTIFICATIONS',
  'USE_BIOMETRIC',
];

const link = (filter: string, data: string[]) => `
            <intent-filter${filter}>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />${data
                  .map((attributes) => `\n                <data ${attributes} />`)
                  .join('')}
            </intent-filter>`;

/** The pages of the shop's web site that open the app. All others stay in the browser. */
function site_links(): string[] {
  const { domain_name, location_slugs } = settings;
  const paths = Object.values(link_paths(location_slugs)).flat();
  const bookings = ['reservation', ...location_slugs.map((slug) => `${slug}/reservation`)];
  return [
    `android:scheme="https" android:host="${domain_name}"`,
    'android:path="/index.php"',
    ...paths.flatMap((path) => [`android:path="/${path}"`, `android:path="/${path}/"`]),
    ...bookings.map((path) => `android:pathPrefix="/${path}"`),
  ];
}

/** The card service's plugin reads these when the app starts. Without a key it would end the app there. */
function google_pay(): string {
  const { stripe_account, stripe_publishable_key: key } = settings;
  if (!key) return '';
  const plugin = 'com.getcapacitor.community.stripe';
  const values = {
    'com.google.android.gms.wallet.api.enabled': 'true',
    [`${plugin}.enable_google_pay`]: 'true',
    [`${plugin}.google_pay_is_testing`]: String(key.startsWith('pk_test_')),
    [`${plugin}.publishable_key`]: key,
    [`${plugin}.country_code`]: 'US',
    [`${plugin}.merchant_display_name`]: '@string/app_name',
    ...(stripe_account && { [`${plugin}.stripe_account`]: stripe_account }),
  };
  return Object.entries(values)
    .map(([name, value]) => `\n        <meta-data android:name="${name}" android:value="${value}" />`)
    .join('');
}

export function write_android(): void {
  change_file(`${folder}/AndroidManifest.xml`, (manifest) => {
    const links =
      link('', ['android:scheme="@string/custom_url_scheme"']) + link(' android:autoVerify="true"', site_links());
    const permission_tags = permissions.map(
      (name) => `\n    <uses-permission android:name="android.permission.${name}" />`,
    );
    // A backup would contain the member's record.
    const without_backup = manifest
      .replace(/\s+android:allowBackup="\w+"/, '')
      .replace('<application', '$&\n        android:allowBackup="false"');
    const with_links = fill(without_backup, 'links', '</activity>', links);
    const with_wallet = fill(with_links, 'wallet', '</application>', google_pay());
    return fill(with_wallet, 'permissions', '</manifest>', permission_tags.join(''));
  });
  change_file('android/app/build.gradle', (build) =>
    build.replace(/(?<=versionName[ =]+")[^"]*/, version).replace(/(?<=versionCode[ =]+)\d+/, next_build),
  );
  change_file(`${folder}/res/values/strings.xml`, (strings) => {
    const { shop_name, custom_scheme } = settings;
    const values = { app_name: shop_name, title_activity_main: shop_name, custom_url_scheme: custom_scheme };
    return Object.entries(values).reduce((text, [name, value]) => set_value(text, name, in_string(value)), strings);
  });
  change_file(`${folder}/res/values/ic_launcher_background.xml`, (colors) =>
    set_value(colors, 'ic_launcher_background', phone_project.color),
  );
  // While the app starts, newer phones show its icon on this colour.
  change_file(`${folder}/res/values/styles.xml`, (styles) => {
    const color = '\n        <item name="windowSplashScreenBackground">@color/ic_launcher_background</item>';
    return fill(styles, 'start', '</style>', color);
  });
}

/** Inserts lines above the last such tag, and replaces those of an earlier run. */
function fill(text: string, name: string, tag: string, lines: string): string {
  const [begin, end] = [`    <!-- ${name} of the settings -->`, `    <!-- end of the ${name} -->\n`];
  const rest = text.replace(new RegExp(`${begin}[^]*${end}`), '');
  const at = rest.lastIndexOf('\n', rest.lastIndexOf(tag)) + 1;
  return `${rest.slice(0, at)}${begin}${lines}\n${end}${rest.slice(at)}`;
}

function set_value(text: string, name: string, value: string): string {
  return text.replace(new RegExp(`(name="${name}">)[^<]*`), (_old, start: string) => start + value);
}

/** Android's texts need escapes for quotes too. */
function in_string(value: string): string {
  return value
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replace(/["'\\]/g, '\\$&');
}
