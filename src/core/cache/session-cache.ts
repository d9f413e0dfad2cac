/** The cached lists and records, by name. Sign-out clears both. */
export const lists = new Map<string, unknown>();
export const records = new Map<string, unknown>();

export function clear_cache(): void {
  lists.clear();
  records.clear();
}
