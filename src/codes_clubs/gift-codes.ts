import { inject, Service } from '@angular/core';

import { CommonService } from '../core/common';
import { Delivered, delivery } from '../core/server/delivery';
import { Pages } from '../core/pages/pages';
import { rows_of } from '../core/server/server-values';
import type { GiftCodeHistoryItem, ReferralCode, SharedMode } from './actions';

export interface Friend {
  name: string;
  invite_method: 'email' | 'text';
  /** The e-mail address, or the number. */
  contact: string;
}

declare module '../core/pages/pages' {
  interface HandOver {
    /** Which page of gift codes has opened another one, and is to be returned to. */
    codes_opened_by?: SharedMode | 'signup' | undefined;
  }
}

/** The page that lists the codes which the member has shared, or still can. */
export function code_list_page(mode: string | undefined): string {
  return mode === 'shared' ? '/shared-code' : '/not-shared-code';
}

/** What the pages of a member's gift codes do alike. */
@Service()
export class GiftCodes {
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);

  private code_id = '';
  private readonly delivery = delivery(() => ({
    action: 'share_gift_code',
    trace: {
      action: 'get_gift_code_history',
      send: { voucher_code_id: this.code_id, page: 50, is_background_load: true },
      ids: (reply) =>
        rows_of(reply.gift_code_history_data)
          .filter((row) => row.sent_date)
          .map(invitation_id),
    },
  }));

  /** Once it is known which code is to be sent. */
  prepare(id: string): void {
    this.code_id = id;
    this.delivery.prepare();
  }

  /** The shop sends a code to a friend, in the member's name. */
  async send({ id, code, deal_title }: ReferralCode, friend: Friend): Promise<Delivered<'share_gift_code'>> {
    const { name, invite_method, contact } = friend;
    const by_email = invite_method === 'email';
    const to = { email: by_email ? contact : '', phone: by_email ? '' : contact };
    const send = { deal_title, gift_code: code, voucher_id: id, name, ...to, invite_method };
    this.code_id = id;
    const reply = await this.delivery.send(send, { overlay: true });
    if (reply.here) this.leave_when_off(reply.status);
    return reply;
  }

  /** The shop may have ended its referral program. */
  readonly leave_when_off = (status: string): void => {
    if (status === 'referral_coupon_off') void this.pages.go_home();
  };

  /** What sharing a code earns the member; each earns it once. */
  stars_for({ is_reward_star_earned }: ReferralCode): number {
    return is_reward_star_earned ? 0 : this.common.stars_for('share_referral_codes');
  }
}

/** The entries have no ids, so an invitation is known by whom it went to, and how many went there before. */
function invitation_id(row: GiftCodeHistoryItem, at: number, newest_first: readonly GiftCodeHistoryItem[]): string {
  const contact = row.friend_email + row.friend_phone;
  const before = newest_first.slice(at + 1).filter((other) => other.friend_email + other.friend_phone === contact);
  return `${contact} ${before.length}`;
}
