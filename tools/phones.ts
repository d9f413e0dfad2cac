// Creates the Android and iPhone projects if they are missing, copies the built app into them, and updates the shop's
// settings there: `npm run build && npm run phones`. Other changes in the projects stay.
import { execFileSync } from 'node:child_process';
import { existsSync, readdirSync } from 'node:fs';

import { write_android } from './phones/android.ts';
import { write_ios } from './phones/ios.ts';
import { draw_pictures } from './phones/pictures.ts';

if (readdirSync('www').some((file) => file.startsWith('stand-ins'))) {
  console.error(
    'This build has stand-ins for the phone in it. Set stand_ins to null in src/settings.ts, and build again.',
  );
  process.exit(1);
}
for (const platform of ['android', 'ios']) {
  const step = existsSync(platform) ? 'sync' : 'add';
  execFileSync(process.execPath, ['node_modules/@capacitor/cli/bin/capacitor', step, platform], { stdio: 'inherit' });
}
write_android();
write_ios();
await draw_pictures();
