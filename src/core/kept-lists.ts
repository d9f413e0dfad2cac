import type { Reply } from './actions';

/** The rows that a list keeps while the customer looks elsewhere. */
export interface KeptList {
  rows: unknown[];
  page: number;
  more: boolean;
  scroll: number;
  /** The other fields of the list's last reply: balances, totals. */
  rest: Reply | null;
}

/** What lists and details keep for the run, by name. Sign-out empties both. */
export const kept_lists = new Map<string, KeptList>();
export const kept_records = new Map<string, unknown>();

export function forget_lists(): void {
  kept_lists.clear();
  kept_records.clear();
}
