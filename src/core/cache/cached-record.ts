import { computed, effect, inject, Signal, untracked } from '@angular/core';

import type { Actions, Reply } from '../server/actions';
import { Answer, ApiService, AskOptions, is_refusal } from '../server/api';
import { CommonService } from '../common';
import { cached_value } from './cache';
import { Pages } from '../pages/pages';

interface RecordConfig<A extends keyof Actions, T> {
  /** Name under which the record is kept, with its id in it. Empty as long as there is nothing to ask for. */
  cache: string;
  action: A;
  send: Actions[A]['send'];
  /** The record in the reply; nothing when the reply holds none. */
  read: (reply: Reply & Actions[A]['reply']) => T | null | undefined;
  options?: AskOptions;
  /** What follows when the server refuses it and the page is still there; the refusal's message is shown. */
  refused?: (status: string) => unknown;
  /** What follows when the server has answered that there is none. */
  missing?: (reply: Reply & Actions[A]['reply']) => unknown;
}

export interface CachedRecord<T> {
  readonly value: Signal<T | null>;
  readonly loading: Signal<boolean>;
  readonly reload: () => Promise<unknown>;
  change(edit: (record: T) => T): void;
}

/**
 * A detail that is shown at once when it was seen before, and loaded anew behind. The newest answer counts, also when its
 * page has been left. `of` may read inputs: it is asked once they are set, and again when they change.
 */
export function cached_record<A extends keyof Actions, T>(of: () => RecordConfig<A, T>): CachedRecord<T> {
  const api = inject(ApiService);
  const common = inject(CommonService);
  const pages = inject(Pages);
  const config = computed(of);
  const cached = computed(() => cached_value<T>(config().cache));

  const load = async (kind: 'load' | 'background'): Promise<boolean> => {
    const { cache, action, send, read, options, refused, missing } = config();
    if (!cache) return true;
    const record = cached();
    const page = common.page_number;
    const request = record.begin_request();
    const reply: Answer<Actions[A]['reply']> = await api.ask(action, send, { outlives_page: true, kind, ...options });
    const is_lost = reply.status === 'lost';
    if (request !== record.request) return !is_lost;
    const found = reply.ok ? read(reply) : null;
    record.end_request(found ? record.with_edits(found) : null);
    if (found || is_lost) return !is_lost;
    await pages.arrived();
    if (page !== common.page_number) return true;
    if (is_refusal(reply)) refused?.(reply.status);
    else if (reply.ok) missing?.(reply);
    return true;
  };
  effect((on_end) => {
    config();
    // The customer hasn't asked for this reload: when the record is gone, the page is left without an error.
    on_end(cached().show({ load: () => load('background'), arrived: () => pages.arrived() }));
    untracked(() => {
      cached().drop_stale();
      void load('load');
    });
  });
  return {
    value: computed(() => cached().value()),
    loading: computed(() => cached().loading()),
    reload: () => load('load'),
    change: (edit) => cached().change(edit),
  };
}
