import { inject, Service } from '@angular/core';

import { ApiService } from '../core/server/api';
import type { CouponDetail, CouponItem } from './actions';
import { cached_rows, cached_value, list_of } from '../core/cache/cache';
import { SessionService } from '../core/member/session';
import { Sheets } from '../core/popups/sheets';
import { connection_lost, UiService } from '../core/popups/ui';

declare module '../core/pages/pages' {
  interface HandOver {
    coupon?: CouponItem;
  }
}

/** The cached lists: one for each tab of the coupons, and one for the check-out. */
export const coupon_lists = {
  unused: list_of<CouponItem>('unused_coupon_list_data'),
  used: list_of<CouponItem>('used_coupon_list_data'),
  check_out: list_of<CouponItem>('unused_coupon_list_data_for_checkout'),
};

/** The cache name of a single coupon. */
export function coupon_record(id: string): string {
  return `${id}_coupon_detail`;
}

/** A sign-up coupon can only be used to join the membership. */
export function can_be_used({ status, coupon_type }: CouponItem): boolean {
  return status !== '1' && coupon_type !== 'member_signup';
}

/** "$25 Off Any brake service" */
export function title_of({ Qty, coupon_title }: CouponItem): string {
  return [Qty, coupon_title].join(' ');
}

@Service()
export class MemberCoupons {
  private readonly api = inject(ApiService);
  private readonly session = inject(SessionService);
  private readonly sheets = inject(Sheets);
  private readonly ui = inject(UiService);

  /**
   * Asks the member to confirm first. If the server refuses, the coupon reappears in its lists. Returns true if the
   * coupon is used and the caller may navigate.
   */
  async mark_as_used(coupon: CouponItem, { overlay = false } = {}): Promise<boolean> {
    const { id, voucher_act_id, promo_code: code } = coupon;
    const sure = await this.sheets.open(
      async () => (await import('./confirm-with-code.dialog')).ConfirmWithCode,
      {
        code,
        question: 'Are you sure you want to mark this coupon as USED?',
        about: title_of(coupon),
        hint: 'This cannot be undone',
      },
      'question',
    );
    if (!sure) return false;

    const options = { purpose: 'save', overlay, handles: 'message', handles_loss: true } as const;
    const request = this.api.ask('coupon_mark_as_used', { id, voucher_act_id }, options);
    // After a lost reply the coupon may be used. Then the server refuses the next try.
    const saved = request.then(async ({ ok, status }) => ok || (status !== 'left' && (await this.is_used(id))));
    // With an overlay, the lists change only after the reply.
    const put_back = overlay ? undefined : show_as_used(coupon, saved);
    const reply = await request;
    if (!(await saved)) {
      put_back?.();
      if (reply.status !== 'left') this.ui.show_error(reply.message || connection_lost);
      return false;
    }
    if (overlay) show_as_used(coupon);
    this.ui.show_success(reply.ok ? reply.message : 'This coupon is marked as used.');
    void this.session.get_logged_in_user_data();
    return reply.here;
  }

  private async is_used(coupon_id: string): Promise<boolean> {
    const reply = await this.api.ask('get_single_coupon_details', { coupon_id }, { purpose: 'background' });
    return reply.single_coupon_data?.status === '1';
  }
}

/** Updates all cached lists and records with the coupon. Returns a function that undoes it. */
function show_as_used(coupon: CouponItem, saved?: Promise<boolean>): () => void {
  const put_back = [coupon_lists.unused, coupon_lists.check_out].map((list) => cached_rows(list).remove(coupon, saved));
  set_status(coupon.id, '1', saved);
  return () => {
    for (const undo of put_back) undo();
    set_status(coupon.id, coupon.status);
  };
}

function set_status(id: string, status: CouponItem['status'], saved?: Promise<boolean>): void {
  cached_rows(coupon_lists.used).change_row(id, (row) => ({ ...row, status }), saved);
  cached_value<CouponDetail>(coupon_record(id)).change((record) => ({ ...record, status }), saved);
}
