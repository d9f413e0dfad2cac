// Makes the projects for Android and iPhone where they are missing, brings the built app into them, and writes in what
// differs from shop to shop: `npm run build && npm run phones`. What else was changed in them stays.
import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';

import { write_android } from './phones/android.ts';
import { write_ios } from './phones/ios.ts';
import { draw_pictures } from './phones/pictures.ts';

for (const platform of ['android', 'ios']) {
  const step = existsSync(platform) ? 'sync' : 'add';
  execFileSync(process.execPath, ['node_modules/@capacitor/cli/bin/capacitor', step, platform], { stdio: 'inherit' });
}
write_android();
write_ios();
await draw_pictures();
