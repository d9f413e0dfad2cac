import { computed, effect, inject, Signal, untracked } from '@angular/core';

import type { Actions, Reply } from '../server/actions';
import { ApiReply, ApiService, AskOptions, is_refusal } from '../server/api';
import { CommonService } from '../common';
import { cached_value, ReloadCause } from './cache';
import { Pages } from '../pages/pages';
import { UiService } from '../popups/ui';

interface RecordConfig<A extends keyof Actions, T> {
  /** The record's name in the cache, with its id in it. Empty while there is nothing to load. */
  cache: string;
  action: A;
  send: Actions[A]['send'];
  /** Returns the record in the reply, or nothing when there is none. */
  read: (reply: Reply & Actions[A]['reply']) => T | null | undefined;
  /** The row that the user has tapped, to show until the first reply. */
  row?: T | undefined;
  /** What the page shows of the record and the list doesn't. If the server has left it out of the row, the page waits. */
  also_shows?: readonly (keyof T)[];
  options?: AskOptions;
  /** Called when the server refuses and the user is still on the page. The refusal's message is shown anyway. */
  refused?: (status: string) => unknown;
  /** Called when the server replies that there is no such record. */
  missing?: (reply: Reply & Actions[A]['reply']) => unknown;
  /**
   * The customer types something on the page. If the server refuses the record when they return from another app or
   * tab, the page stays and shows the refusal's message.
   */
  has_fields?: boolean;
}

export interface CachedRecord<T> {
  readonly value: Signal<T | null>;
  readonly loading: Signal<boolean>;
  readonly reload: () => Promise<unknown>;
  change(edit: (record: T) => T): void;
}

/** The `page_shown_at` of the last notice after a return. A page with two records shows only one. */
let told_at: Date | undefined;

/**
 * A record that shows its cached value at once and reloads it in the background. Only the reply to the newest request
 * counts, even if the user has left the page. `get_config` may read inputs. When they change the record's name, the other
 * record loads; a change of anything else, such as a token to send, counts from the next reload.
 */
export function cached_record<A extends keyof Actions, T>(get_config: () => RecordConfig<A, T>): CachedRecord<T> {
  const api = inject(ApiService);
  const common = inject(CommonService);
  const pages = inject(Pages);
  const ui = inject(UiService);
  const config = computed(get_config);
  const cached = computed(() => cached_value<T>(config().cache));

  /** Returns whether the server has replied, to this request or to a newer one. */
  const load = (cause: 'page' | ReloadCause): Promise<boolean> => {
    const { cache, action, send, read, options, refused, missing, has_fields } = config();
    if (!cache) return Promise.resolve(true);
    const record = cached();
    const page = common.page_number;
    // The customer hasn't requested any other reload, so it shows no error when the record is gone.
    const purpose = cause === 'page' ? 'load' : 'background';
    return record.load<ApiReply<Actions[A]['reply']>>(
      () => api.ask(action, send, { outlives_page: true, purpose, ...options }),
      (reply) => {
        const found = reply.ok ? read(reply) : null;
        return found ? record.with_edits(found) : null;
      },
      async (reply, found) => {
        const is_lost = reply.status === 'lost';
        if (found || is_lost) return !is_lost;
        await pages.arrived();
        if (page !== common.page_number) return true;
        if (reply.ok) missing?.(reply);
        if (!is_refusal(reply)) return true;
        const stays = has_fields && cause === 'return' && record.value();
        if (!stays) refused?.(reply.status);
        // A reply that the customer waits for tells them anyway: they may have removed the record themselves.
        else if (!ui.is_loading && told_at !== common.page_shown_at) {
          told_at = common.page_shown_at;
          ui.show_error(reply.message);
        }
        return true;
      },
    );
  };
  effect((on_cleanup) => {
    const record = cached();
    on_cleanup(record.show({ load, arrived: () => pages.arrived() }));
    untracked(() => {
      record.hide_stale();
      const { row, also_shows = [] } = config();
      if (row && also_shows.every((name) => row[name] !== undefined)) record.begin_with(row);
      void load('page');
    });
  });
  return {
    value: computed(() => cached().value()),
    loading: computed(() => cached().loading()),
    reload: () => load('page'),
    change: (edit) => cached().change(edit),
  };
}
