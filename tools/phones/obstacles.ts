import { existsSync, readdirSync, readFileSync } from 'node:fs';

import { phone_project, settings } from '../../src/settings.ts';

const { api_host, app_id } = settings;

/** Where each project names its app. An iPhone's project can have further ids, such as that of an extension. */
const ids = [
  ['android', 'app/build.gradle', /(?<=applicationId[ =]+")[^"]+/g],
  ['ios', 'App/App.xcodeproj/project.pbxproj', /(?<=PRODUCT_BUNDLE_IDENTIFIER = "?)[^";]+/g],
] as const;

/** What has to change before this build can go into the projects. */
export function find_obstacles(): string[] {
  const obstacles: string[] = [];
  if (!existsSync('www/index.html')) {
    obstacles.push('There is no built app in www/. Run "npm run build" first.');
  } else if (readdirSync('www').some((file) => file.startsWith('stand-ins'))) {
    obstacles.push(
      'This build has stand-ins for the phone in it. Set stand_ins to null in src/settings.ts, and build again.',
    );
  }
  if (!api_host.startsWith('https://')) {
    obstacles.push(
      `A phone can't find the platform at "${api_host}". Set api_host in src/settings.ts to its full address, which begins with https://, and build again.`,
    );
  }
  for (const name of ['icon', 'start_picture'] as const) {
    const path = phone_project[name];
    if (!existsSync(path)) obstacles.push(`There is no file "${path}". Correct ${name} in src/settings.ts.`);
  }
  for (const [folder, file, pattern] of ids) {
    const found = existsSync(folder) ? readFileSync(`${folder}/${file}`, 'utf8').match(pattern) : null;
    if (found && !found.includes(app_id)) {
      obstacles.push(
        `The project in ${folder}/ belongs to another app, ${found[0]}. Move it away, or build ${app_id} in another folder.`,
      );
    }
  }
  if (existsSync('ios') && !existsSync('ios/App/Podfile')) {
    obstacles.push("The project in ios/ was made without CocoaPods and can't be built. Move it away to get a new one.");
  }
  return obstacles;
}
