import { phone_project, settings } from '../../src/settings.ts';
import { change_file } from './change-file.ts';

const folder = 'android/app/src/main';

/** A photo needs no permission: the phone's own camera takes it. */
const permissions = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'READ_CALENDAR',
  'WRITE_CALENDAR',
  'POST_NOTIFICATIONS',
  'USE_BIOMETRIC',
];

const link = (filter: string, data: string) => `
            <intent-filter${filter}>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data ${data} />
            </intent-filter>`;

export function write_android(): void {
  change_file(`${folder}/AndroidManifest.xml`, (manifest) => {
    const links =
      link('', 'android:scheme="@string/custom_url_scheme"') +
      link(' android:autoVerify="true"', `android:scheme="https" android:host="${settings.domain_name}"`);
    const asked_for = permissions.map((name) => `\n    <uses-permission android:name="android.permission.${name}" />`);
    // The member's record would go into the backup.
    const kept_here = manifest
      .replace(/\s+android:allowBackup="\w+"/, '')
      .replace('<application', '$&\n        android:allowBackup="false"');
    return fill(fill(kept_here, 'links', '</activity>', links), 'permissions', '</manifest>', asked_for.join(''));
  });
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

/** Puts lines above that of the last such tag, in place of those that an earlier run has put there. */
function fill(text: string, name: string, tag: string, lines: string): string {
  const [begin, end] = [`    <!-- ${name} of the settings -->`, `    <!-- end of the ${name} -->\n`];
  const rest = text.replace(new RegExp(`${begin}[^]*${end}`), '');
  const at = rest.lastIndexOf('\n', rest.lastIndexOf(tag)) + 1;
  return `${rest.slice(0, at)}${begin}${lines}\n${end}${rest.slice(at)}`;
}

function set_value(text: string, name: string, value: string): string {
  return text.replace(new RegExp(`(name="${name}">)[^<]*`), (_old, start: string) => start + value);
}

/** Quotes have a meaning of their own in Android's texts. */
function in_string(value: string): string {
  return value
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replace(/["'\\]/g, '\\$&');
}
