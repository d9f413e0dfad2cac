// Creates the Android and iPhone projects if they are missing, updates the shop's settings there, and copies the built
// app into them: `npm run build && npm run phones`. Other changes in the projects stay.
import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';

import { write_android } from './phones/android.ts';
import { write_ios } from './phones/ios.ts';
import { find_obstacles } from './phones/obstacles.ts';
import { draw_pictures } from './phones/pictures.ts';

function capacitor(...args: string[]): void {
  execFileSync(process.execPath, ['node_modules/@capacitor/cli/bin/capacitor', ...args], { stdio: 'inherit' });
}

const obstacles = find_obstacles();
if (obstacles.length) {
  console.error(obstacles.join('\n'));
  process.exit(1);
}
if (!existsSync('android')) capacitor('add', 'android');
// The plugin for push messages needs a framework that only CocoaPods installs. CocoaPods has taken no new versions
// of packages since December 2026, but still installs those that it has.
if (!existsSync('ios')) capacitor('add', 'ios', '--packagemanager', 'CocoaPods');
write_android();
write_ios();
await draw_pictures();
for (const platform of ['android', 'ios']) capacitor('sync', platform);
