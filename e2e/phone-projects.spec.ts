/*
 * Runs `tools/phones.ts` on a copy of the app that has another shop's settings, and checks the
 * Android and iOS projects that result. The steps share one folder and build on each other: a
 * first run, edits by hand and a new domain, a second run, and finally two runs that have to
 * report problems.
 */
import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';

import { expect, test } from '@playwright/test';

import packages from '../package.json' with { type: 'json' };
import { phone_project } from '../src/settings.ts';

/**
 * The keys have to match the names in `src/settings.ts`, since `make_shop` looks them up there.
 * The shop's name contains an ampersand, which XML files can't hold unescaped.
 */
const shop = {
  api_host: 'https://platform.example/api',
  app_id: 'com.example.hillgarage',
  shop_name: "Hill's Garage & Tires",
  domain_name: 'hill.example',
  google_ios_client_id: '12-ab.apps.googleusercontent.com',
  apple_client_id: 'com.example.hillgarage',
  stripe_publishable_key: 'pk_test_12',
  merchant_identifier: 'merchant.hill',
};

const [manifest, gradle] = ['android/app/src/main/AndroidManifest.xml', 'android/app/build.gradle'];
const [info, entitlements] = ['ios/App/App/Info.plist', 'ios/App/App/App.entitlements'];
const xcode = 'ios/App/App.xcodeproj/project.pbxproj';

/** After the second run. */
const expected = {
  [manifest]: [
    'by.hand',
    'host="new.example"',
    'path="/signin/"',
    'pathPrefix="/south-orange/reservation"',
    'pk_test_12',
  ],
  [gradle]: [`versionName "${packages.version}"`],
  [info]: ['by hand', 'com.googleusercontent.apps.12-ab', 'ITSAppUsesNonExemptEncryption'],
  [entitlements]: ['webcredentials:hill.example', 'applinks:new.example', 'merchant.hill', 'applesignin'],
  [xcode]: [`MARKETING_VERSION = ${packages.version};`, 'PrivacyInfo.xcprivacy in Resources', 'TARGET = 16.4'],
};

/**
 * A plain string or a pattern without the g flag replaces just the first match. `to` may use `$&`
 * and `$1`; without a match the text stays the same.
 */
function change(file: string, from: string | RegExp, to: string): void {
  writeFileSync(file, readFileSync(file, 'utf8').replace(from, to));
}

/** Puts this app into a folder, with the settings of another shop. */
function make_shop(folder: string): void {
  for (const name of ['src', 'public', 'tools', 'package.json', 'capacitor.config.ts']) {
    cpSync(name, `${folder}/${name}`, { recursive: true });
  }
  mkdirSync(`${folder}/node_modules`);
  for (const name of readdirSync('node_modules')) {
    // The link's target is an absolute path, because a relative one would be resolved from the new
    // folder.
    const [from, to] = [`${process.cwd()}/node_modules/${name}`, `${folder}/node_modules/${name}`];
    // A plugin in there changes its own files to suit the shop.
    if (name === '@capgo') cpSync(from, to, { recursive: true });
    else symlinkSync(from, to);
  }
  mkdirSync(`${folder}/www`);
  writeFileSync(`${folder}/www/index.html`, '<head></head>');
  for (const [name, value] of Object.entries(shop)) {
    // Swaps the quoted value after the name, as in `domain_name: "hill.example"`. JSON quoting
    // copes with the apostrophe in the shop's name.
    change(`${folder}/src/settings.ts`, new RegExp(`(${name}(:| =)) '.*'`), `$1 ${JSON.stringify(value)}`);
  }
}

test('the phones’ projects follow the settings, and keep what was added by hand', () => {
  const folder = test.info().outputPath();
  make_shop(folder);
  const in_folder = (file: string) => `${folder}/${file}`;
  const read = (file: string) => readFileSync(in_folder(file), 'utf8');
  const run = () => spawnSync(process.execPath, ['tools/phones.ts'], { cwd: folder, encoding: 'utf8' });
  // The build numbers of Android and iOS, as strings.
  const builds = () => [/versionCode (\d+)/.exec(read(gradle))![1]!, /PROJECT_VERSION = (\d+)/.exec(read(xcode))![1]!];

  expect(run()).toMatchObject({ status: 0 });
  const first = builds();
  // `$&` puts the closing tag back after the added line.
  change(in_folder(manifest), '</application>', '<meta-data android:name="by.hand" />$&');
  change(
    in_folder(info),
    /URLTypes<\/key>\s*<array>/,
    '$&<dict><key>CFBundleURLName</key><string>by hand</string></dict>',
  );
  // Added by hand for the old domain, so it has to outlast the change of domain, while the old
  // `applinks` entry has to go.
  change(in_folder(entitlements), '<array>', '<array><string>webcredentials:hill.example</string>');
  change(in_folder('src/settings.ts'), shop.domain_name, 'new.example');
  expect(run()).toMatchObject({ status: 0 });

  // Even the lower of the two new build numbers has to exceed the higher of the old ones.
  expect(Math.min(...builds().map(Number))).toBeGreaterThan(Math.max(...first.map(Number)));
  for (const [file, texts] of Object.entries(expected)) for (const text of texts) expect(read(file)).toContain(text);
  expect(read(entitlements)).not.toContain(`applinks:${shop.domain_name}`);

  change(in_folder('src/settings.ts'), shop.app_id, 'com.example.other');
  expect(run()).toMatchObject({ status: 1, stderr: expect.stringContaining('belongs to another app') });

  // Two things are wrong at once, and a single run has to name both.
  change(in_folder('src/settings.ts'), phone_project.icon, 'missing.svg');
  rmSync(in_folder('www'), { recursive: true });
  const { stderr } = run();
  for (const text of ['There is no built app', 'There is no file "missing.svg"']) expect(stderr).toContain(text);
});
