import { inject, Service } from '@angular/core';

import { CommonService } from '../core/common';
import { Delivered, delivery } from '../core/server/delivery';
import type { Address } from '../core/pages/page-row';
import { Pages } from '../core/pages/pages';
import { rows_of } from '../core/server/server-values';
import type { GiftCodeHistoryItem, ReferralCode, SharedMode } from './actions';

export interface Friend {
  name: string;
  invite_method: 'email' | 'text';
  /** The e-mail address or phone number. */
  contact: string;
}

declare module '../core/pages/pages' {
  interface HandOver {
    /** The page that opened "Share With A Friend". The back button returns to it. */
    codes_opened_by?: SharedMode | 'signup' | undefined;
    gift_code?: ReferralCode;
  }
}

export function code_list_page(mode: string | undefined): Address {
  return mode === 'shared' ? '/shared-code' : '/not-shared-code';
}

/** Shared by the pages of a member's gift codes. */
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

  /** Call this as soon as the page knows which code the member may send. */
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

  /** Leaves the page if the shop has ended its referral program. */
  readonly leave_when_off = (status: string): void => {
    if (status === 'referral_coupon_off') void this.pages.go_home();
  };

  /** Each code earns stars only the first time it is shared. */
  stars_for({ is_reward_star_earned }: ReferralCode): number {
    return is_reward_star_earned ? 0 : this.common.stars_for('share_referral_codes');
  }
}

/** The entries have no ids. The contact, and the number of earlier invitations to it, identify an invitation. */
function invitation_id(row: GiftCodeHistoryItem, at: number, newest_first: readonly GiftCodeHistoryItem[]): string {
  const contact = row.friend_email + row.friend_phone;
  const before = newest_first.slice(at + 1).filter((other) => other.friend_email + other.friend_phone === contact);
  return `${contact} ${before.length}`;
}
