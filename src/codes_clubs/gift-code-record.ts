import { inject } from '@angular/core';

import { cached_record, CachedRecord } from '../core/cache/cached-record';
import { handed_over, Pages } from '../core/pages/pages';
import type { ReferralCode } from './actions';

/** The gift code of the page that calls this. If there is none, the app navigates to the list. */
export function gift_code_record(
  voucher_code_id: () => string,
  { has_fields = false } = {},
): CachedRecord<ReferralCode> {
  const pages = inject(Pages);
  const { gift_code } = handed_over();
  const leave = () => pages.go('/not-shared-code');
  return cached_record(() => ({
    cache: `gift_code/${voucher_code_id()}`,
    action: 'get_voucher_code_data',
    send: { voucher_code_id: voucher_code_id() },
    read: (reply) => reply.referrals_code_data,
    row: gift_code,
    also_shows: ['header_image', 'last_code_activated_by_name', 'share_content'],
    refused: leave,
    missing: leave,
    has_fields,
  }));
}
