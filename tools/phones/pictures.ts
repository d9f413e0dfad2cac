import { globSync, readFileSync } from 'node:fs';
import { extname } from 'node:path';

import { chromium } from '@playwright/test';

import { phone_project } from '../../src/settings.ts';
import { findBrowser } from '../browser.mjs';

const { color, icon, start_picture } = phone_project;
const android = 'android/app/src/main/res';
const ios = 'ios/App/App/Assets.xcassets';

interface Drawing {
  /** The project's own pictures: each is replaced by one of the same size. */
  files: string[];
  picture: string;
  /** How much of the shorter side the picture takes, in percent. */
  share: number;
  /** Which part of the area has the background colour; all of it by default. */
  ground?: 'round' | 'none';
}

const drawings: Drawing[] = [
  { files: [`${android}/mipmap-*/ic_launcher.png`, `${ios}/AppIcon.appiconset/*.png`], picture: icon, share: 62 },
  { files: [`${android}/mipmap-*/ic_launcher_round.png`], picture: icon, share: 56, ground: 'round' },
  // The phone crops a third of this one.
  { files: [`${android}/mipmap-*/ic_launcher_foreground.png`], picture: icon, share: 38, ground: 'none' },
  { files: [`${android}/drawable*/splash.png`], picture: start_picture, share: 60 },
  // An iPhone shows only the middle of this square, less than half of its width.
  { files: [`${ios}/Splash.imageset/*.png`], picture: start_picture, share: 30 },
];

/** Draws the icon and the start picture in every size that the projects have. */
export async function draw_pictures(): Promise<void> {
  const executablePath = findBrowser();
  const browser = await chromium.launch(executablePath ? { executablePath } : {});
  const page = await browser.newPage();
  for (const { files, picture, share, ground } of drawings) {
    const source = `data:${type_of(picture)};base64,${readFileSync(picture, 'base64')}`;
    await page.setContent(`
      <body style="margin: 0">
      <div style="display: grid; place-items: center; height: 100vh;
        background: ${ground === 'none' ? 'none' : color}; border-radius: ${ground === 'round' ? '50%' : 0}">
      <img src="${source}" style="width: ${share}vmin; height: ${share}vmin; object-fit: contain">`);
    for (const path of globSync(files)) {
      await page.setViewportSize(size_of(path));
      await page.screenshot({ path, omitBackground: !!ground });
    }
  }
  await browser.close();
}

function type_of(picture: string): string {
  return extname(picture) === '.svg' ? 'image/svg+xml' : `image/${extname(picture).slice(1)}`;
}

/** Reads the size from the header of a PNG file. */
function size_of(path: string): { width: number; height: number } {
  const file = readFileSync(path);
  return { width: file.readUInt32BE(16), height: file.readUInt32BE(20) };
}
