import { readFileSync, writeFileSync } from 'node:fs';

export function change_file(path: string, change: (text: string) => string): void {
  writeFileSync(path, change(readFileSync(path, 'utf8')));
}
