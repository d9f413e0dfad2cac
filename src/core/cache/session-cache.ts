/** What lists and details keep for the run, by name. Sign-out empties both. */
export const lists = new Map<string, unknown>();
export const records = new Map<string, unknown>();

export function clear_cache(): void {
  lists.clear();
  records.clear();
}
