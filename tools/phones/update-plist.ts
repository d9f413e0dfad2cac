import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { isDeepStrictEqual } from 'node:util';

import plist, { type PlistObject, type PlistValue } from 'plist';

/** What the last run wrote, to tell it from what a developer has added. */
const last_run = 'ios/last-run';

/** Puts the values into a file of the iPhone's project, in place of those of the last run. Everything else stays. */
export function update_plist(name: string, values: PlistObject): void {
  const path = `ios/App/App/${name}`;
  const last = read(`${last_run}/${name}`);
  const merged: Record<string, PlistValue> = { ...values };
  for (const [key, value] of Object.entries(read(path))) {
    const written = [...entries(last[key]), ...entries(values[key])];
    const by_hand = entries(value).filter((entry) => !written.some((other) => isDeepStrictEqual(entry, other)));
    if (by_hand.length) merged[key] = [...by_hand, ...entries(values[key])];
    else if (!(key in last)) merged[key] ??= value;
  }
  writeFileSync(path, plist.build(merged));
  mkdirSync(last_run, { recursive: true });
  writeFileSync(`${last_run}/${name}`, plist.build(values));
}

function entries(value: PlistValue | undefined): readonly PlistValue[] {
  return Array.isArray(value) ? (value as PlistValue[]) : [];
}

function read(path: string): PlistObject {
  return existsSync(path) ? (plist.parse(readFileSync(path, 'utf8')) as PlistObject) : {};
}
