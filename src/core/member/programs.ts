import { computed, inject, Service } from '@angular/core';

import { CommonService, to_count } from '../common';
import { amount, dollars, written } from '../text/format';
import { EventsService, GateRequest, ProgramName } from '../events';
import { Pages } from '../pages/pages';
import type { SubscriberData } from '../server/records';

/** The shell opens the program's page that suits the member. A guest signs in first. */
type ProgramGate = `go_to_${ProgramName}_page_instant`;

interface ProgramState {
  text: string;
  unit?: string;
  color: 'primary' | 'danger' | 'dark';
  icon?: string;
}

/** A menu entry, with its counter or state. */
export interface Entry {
  label: string;
  icon: string;
  bar: string;
  tap: () => unknown;
  /** The stars that the member can still earn there. */
  stars?: number;
  count?: string;
  state?: ProgramState | undefined;
}

/** The shop's programs for this user. The member's menu and the tabs of both home pages show the same. */
@Service()
export class Programs {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);

  readonly entries = computed<Entry[]>(() => {
    const { common } = this;
    const { reward_coupon_data: reward, membership_module_data: membership, ...shop } = common.shop_info;
    const member = common.subscriber_data;
    const balance = to_count(common.reward_star_count);
    // A guest sees all programs; a member those that are open to the account, once the record has loaded.
    const is_open = (for_member: unknown) => !member || !!for_member;

    const entries: (Entry | false)[] = [
      {
        label: 'Coupons',
        icon: 'tag',
        bar: 'couponmenu',
        tap: () => this.pages.go('/unused-coupons', {}, { return_here: true }),
        count: String(to_count(common.unread_coupon_count) || ''),
      },
      reward?.status === '1' &&
        is_open(member?.reward_earn_status === '1') && {
          label: 'Rewards',
          icon: 'star',
          bar: 'rewardsmenu',
          tap: () => this.open('go_to_rewards_page_instant'),
          state: balance > 0 ? { text: written(balance), unit: 'Stars', color: 'primary' } : undefined,
          stars: this.enrollment_stars(),
        },
      !!shop.is_show_rebate_menu &&
        is_open(member?.is_show_rebate_menu) && {
          label: 'Rebate',
          icon: 'arrow-u-up-left',
          bar: 'rebatemenu',
          tap: () => this.open('go_to_rebate_page_instant'),
          stars: common.stars_for('enroll_in_rebate_program'),
          state: rebate_state(common),
        },
      !!shop.is_show_membership_menu &&
        (membership?.status === '1' || !!member?.is_membership_program_enrolled) && {
          label: 'Membership',
          icon: 'identification-card',
          bar: 'membershipmenu',
          tap: () => this.open('go_to_membership_page_instant'),
          stars: member?.is_membership_program_active ? common.stars_for('enroll_in_membership_program') : 0,
          state: member ? membership_state(member) : undefined,
        },
    ];
    return entries.filter((entry) => entry !== false);
  });

  open(gate: ProgramGate, request: GateRequest = {}): void {
    this.events.publish(gate, { need_to_set_top_back_url: true, ...request });
  }

  /** The stars with which a member who joins the reward program begins. */
  enrollment_stars(): number {
    const { subscriber_data: member, shop_info } = this.common;
    const reward = shop_info.reward_coupon_data;
    return member && !member.enrolled_for_reward && reward?.active_enrollment === '1' ? to_count(reward.enrollment) : 0;
  }
}

/** A locked balance comes before a free one. */
function rebate_state(common: CommonService): ProgramState | undefined {
  const { available_rebate_balance: free, available_unlock_rebate_balance: locked } = common;
  if (amount(locked) > 0) return { text: dollars(locked), color: 'danger', icon: 'lock-simple' };
  return amount(free) > 0 ? { text: dollars(free), color: 'primary' } : undefined;
}

/** The state of the paid membership. It warns the member when the membership ends soon and won't be renewed. */
function membership_state(member: SubscriberData): ProgramState | undefined {
  if (!member.is_membership_program_enrolled) return undefined;
  if (!member.is_user_have_active_membership) {
    return member.is_membership_program_active ? undefined : { text: 'expired', color: 'dark' };
  }
  if (!member.is_last10_day_expire_case) return { text: 'Active', color: 'primary' };
  if (member.active_membership_auto_renew_status === '0') return { text: 'alert', color: 'danger', icon: 'warning' };
  if (member.active_membership_auto_renew_status !== '1') return undefined;
  return member.auto_renew_event_status === 'fail'
    ? { text: 'Urgent', color: 'danger' }
    : { text: 'Active', color: 'primary' };
}
