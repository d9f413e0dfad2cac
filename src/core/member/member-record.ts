import { computed, inject, signal } from '@angular/core';

import type { CachedRecord } from '../cache/cached-record';
import { CommonService } from '../common';
import type { SubscriberData } from '../server/records';
import { SessionService } from './session';
import { connection_lost, sees_offline, UiService } from '../popups/ui';

interface MemberRecord extends Pick<CachedRecord<SubscriberData>, 'value' | 'loading' | 'reload'> {
  /** Waits until the server has sent the current record. Returns false, after an error message, when it doesn't. */
  is_known(): Promise<boolean>;
}

/** The member's own record. It shows the cached one until the refresh that started with the page has ended. */
export function member_record(): MemberRecord {
  const common = inject(CommonService);
  const session = inject(SessionService);
  const ui = inject(UiService);
  const loading = signal(true);

  const reload = async (refreshed: SessionService['refreshed'] = session.get_logged_in_user_data()) => {
    await refreshed;
    loading.set(false);
  };
  void reload(session.refreshed);

  return {
    value: computed(() => common.subscriber_data),
    loading: computed(loading),
    reload: () => reload(),
    async is_known() {
      if ((await session.refreshed) === 'ok') return true;
      const outcome = await session.get_logged_in_user_data();
      if (outcome === 'lost' && !sees_offline(common)) ui.show_error(connection_lost);
      return outcome === 'ok';
    },
  };
}
