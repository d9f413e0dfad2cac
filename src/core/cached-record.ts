import { computed, effect, inject, signal, Signal, untracked } from '@angular/core';

import type { Actions, Reply } from './actions';
import { Answer, ApiService, AskOptions, is_refusal } from './api';
import { kept_record } from './kept-list';

export interface RecordConfig<A extends keyof Actions, T> {
  /** Name under which the record is kept, with its id in it. */
  cache: string;
  action: A;
  send: Actions[A]['send'];
  /** The record in the reply; nothing when the reply holds none. */
  read: (reply: Reply & Actions[A]['reply']) => T | null | undefined;
  options?: AskOptions;
  /** What follows when the server refuses it; its message is shown. */
  refused?: () => unknown;
}

export interface CachedRecord<T> {
  readonly value: Signal<T | null>;
  readonly loading: Signal<boolean>;
  reload(): Promise<unknown>;
  change(edit: (record: T) => T): void;
}

/**
 * A detail that is shown at once when it was seen before, and loaded anew behind. The newest answer counts. `of` may read
 * inputs: it is asked once they are set, and again when they change.
 */
export function cached_record<A extends keyof Actions, T>(of: () => RecordConfig<A, T>): CachedRecord<T> {
  const api = inject(ApiService);
  const config = computed(of);
  const kept = computed(() => kept_record<T>(config().cache));
  const loading = signal(true);
  let newest = 0;

  const reload = async (): Promise<void> => {
    const request = ++newest;
    const { action, send, read, options, refused } = config();
    const record = kept();
    loading.set(true);
    const reply: Answer<Actions[A]['reply']> = await api.ask(action, send, options);
    if (request !== newest) return;
    loading.set(false);
    if (is_refusal(reply)) refused?.();
    const found = reply.ok ? read(reply) : null;
    if (found) record.set(found);
  };
  effect(() => {
    config();
    untracked(() => void reload());
  });
  const change = (edit: (record: T) => T): void => kept().update((record) => record && edit(record));
  return { value: computed(() => kept()()), loading, reload, change };
}
