import { inject, signal, Signal } from '@angular/core';

import type { Actions, Reply } from './actions';
import { Answer, ApiService, AskOptions } from './api';
import { kept_record } from './kept-list';

export interface RecordConfig<A extends keyof Actions, T> {
  /** Name under which the record is kept, with its id in it. */
  cache: string;
  action: A;
  send: Actions[A]['send'];
  /** The record in the reply; nothing when the reply holds none. */
  read: (reply: Reply & Actions[A]['reply']) => T | null | undefined;
  options?: AskOptions;
}

export interface CachedRecord<A extends keyof Actions, T> {
  readonly value: Signal<T | null>;
  readonly loading: Signal<boolean>;
  /** The first answer, for a page that leaves or stays because of it. */
  readonly loaded: Promise<Answer<Actions[A]['reply']>>;
  reload(): Promise<Answer<Actions[A]['reply']>>;
  change(edit: (record: T) => T): void;
}

/**
 * A detail that is shown at once when it was seen before, and loaded anew behind. The newest answer counts. Where an input
 * names the record, it is made in `ngOnInit`, which has to hand over the service.
 */
export function cached_record<A extends keyof Actions, T>(
  config: RecordConfig<A, T>,
  api = inject(ApiService),
): CachedRecord<A, T> {
  const value = kept_record<T>(config.cache);
  const loading = signal(false);
  let newest = 0;

  const reload = async (): Promise<Answer<Actions[A]['reply']>> => {
    const request = ++newest;
    loading.set(true);
    const reply = await api.ask(config.action, config.send, config.options);
    if (request !== newest) return reply;
    loading.set(false);
    const record = reply.ok ? config.read(reply) : null;
    if (record) value.set(record);
    return reply;
  };
  const change = (edit: (record: T) => T): void => value.update((record) => record && edit(record));
  return { value, loading, loaded: reload(), reload, change };
}
