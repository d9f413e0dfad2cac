import { computed, inject, linkedSignal, Signal, signal } from '@angular/core';

import { ApiService } from '../server/api';
import type { TourPause, TourRecord } from '../server/records';

export interface TourState<Step extends string = string, Record extends TourRecord = TourRecord> {
  /** null when no step is left, or when the tour hasn't loaded. */
  readonly record: Signal<Record | null>;
  readonly loading: Signal<boolean>;
  reload(): Promise<void>;
  /** Tells the server to move on to this step, and opens the one that the server replies with. */
  move(step: Step): Promise<void>;
  /** Opens the next step. */
  go_on(): Promise<void>;
  /** Hides the invitation to continue. The server decides when it shows again. */
  hide(type: TourPause): Promise<void>;
}

/** Without a step, the request only loads the tour. */
const options_for = (next_step: string) =>
  next_step ? ({ overlay: true } as const) : ({ purpose: 'background', outlives_page: false } as const);

/** Call it in the constructor of a page. */
export function tour<Step extends string, Record extends TourRecord>({
  ask,
  open,
  hide,
  cached = () => null,
}: {
  ask: (api: ApiService, next_step: Step | '', options: ReturnType<typeof options_for>) => Promise<Record | null>;
  /** Opens a step by its name, or the page after the last step. */
  open: (name: string) => Promise<unknown>;
  /** Returns whether the server has saved it. */
  hide: (api: ApiService, type: TourPause) => Promise<boolean>;
  /** The record to show until the server replies, and when it doesn't. */
  cached?: () => Record | null;
}): TourState<Step, Record> {
  const api = inject(ApiService);
  const with_steps = (record: Record | null) => (record?.next_step_name ? record : null);
  const record = linkedSignal(() => with_steps(cached()));
  const loading = signal(true);
  let newest = 0;

  return {
    record: computed(record),
    loading: computed(loading),
    async reload() {
      const request = ++newest;
      const loaded = await ask(api, '', options_for(''));
      if (request !== newest) return;
      record.set(with_steps(loaded ?? cached()));
      loading.set(false);
    },
    async move(step) {
      const loaded = await ask(api, step, options_for(step));
      if (loaded) await open(loaded.next_step_name);
    },
    async go_on() {
      await open(record()?.next_step_name ?? '');
    },
    async hide(type) {
      if (!(await hide(api, type))) return;
      newest++;
      record.set(null);
    },
  };
}
