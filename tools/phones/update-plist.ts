import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { isDeepStrictEqual } from 'node:util';

import plist, { type PlistObject, type PlistValue } from 'plist';

/** What the last run wrote, to tell it from what a developer has added. */
const last_run = 'ios/last-run';

/** Puts the values into a file of the iPhone's project, in place of those of the last run. Everything else stays. */
export function update_plist(name: string, values: PlistObject): void {
  const path = `ios/App/App/${name}`;
  const [project, last] = [read(path), read(`${last_run}/${name}`)];
  const keys = new Set([project, last, values].flatMap(Object.keys));
  const merged = [...keys].map((key) => [key, merge(project[key], last[key], values[key])] as const);
  writeFileSync(path, plist.build(Object.fromEntries(merged.filter(has_value))));
  mkdirSync(last_run, { recursive: true });
  writeFileSync(`${last_run}/${name}`, plist.build(values));
}

type Value = PlistValue | undefined;

function merge(project: Value, last: Value, value: Value): Value {
  const written = [...entries(last), ...entries(value)];
  const by_hand = entries(project).filter((entry) => !written.some((other) => isDeepStrictEqual(entry, other)));
  if (by_hand.length) return [...by_hand, ...entries(value)];
  return value ?? (last === undefined ? project : undefined);
}

const entries = (value: Value): readonly PlistValue[] => (Array.isArray(value) ? (value as PlistValue[]) : []);

const has_value = (entry: readonly [string, Value]): entry is [string, PlistValue] => entry[1] !== undefined;

function read(path: string): Record<string, Value> {
  return existsSync(path) ? (plist.parse(readFileSync(path, 'utf8')) as PlistObject) : {};
}
