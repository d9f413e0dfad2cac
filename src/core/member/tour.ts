import { computed, inject, Signal, signal } from '@angular/core';

import { ApiService } from '../server/api';
import type { TourPause, TourRecord } from '../server/records';

export interface TourState<Step extends string = string, Record extends TourRecord = TourRecord> {
  /** null: no step is left, or none is known yet. */
  readonly record: Signal<Record | null>;
  readonly loading: Signal<boolean>;
  reload(): Promise<void>;
  /** Moves on to this step, and opens the page of whichever the server answers with. */
  move(step: Step): Promise<void>;
  /** Opens the page of the step that comes next. */
  go_on(): Promise<void>;
  /** Takes the invitation to go on out of sight. When it comes back is for the server to say. */
  hide(type: TourPause): Promise<void>;
}

/** How a tour asks the server. What it asks with no step named only reads. */
const options_for = (next_step: string) =>
  next_step ? ({ overlay: true } as const) : ({ kind: 'background', outlives_page: false } as const);

/** A tour for the page that is being built. */
export function tour<Step extends string, Record extends TourRecord>({
  ask,
  open,
  hide,
  known = () => null,
}: {
  ask: (api: ApiService, next_step: Step | '', options: ReturnType<typeof options_for>) => Promise<Record | null>;
  /** Opens a step by its name, or what comes after the last one. */
  open: (name: string) => Promise<unknown>;
  /** Returns whether the server has taken note. */
  hide: (api: ApiService, type: TourPause) => Promise<boolean>;
  /** What is shown until the server answers, and when it doesn't. */
  known?: () => Record | null;
}): TourState<Step, Record> {
  const api = inject(ApiService);
  const with_steps = (record: Record | null) => (record?.next_step_name ? record : null);
  const record = signal(with_steps(known()));
  const loading = signal(true);
  let newest = 0;

  return {
    record: computed(record),
    loading: computed(loading),
    async reload() {
      const request = ++newest;
      const answer = await ask(api, '', options_for(''));
      if (request !== newest) return;
      record.set(with_steps(answer ?? known()));
      loading.set(false);
    },
    async move(step) {
      const answer = await ask(api, step, options_for(step));
      if (answer) await open(answer.next_step_name);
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
