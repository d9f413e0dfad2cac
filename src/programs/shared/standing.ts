import type { CommonService } from '../../core/common';
import type { ProgramName } from '../../core/events';
import type { SubscriberData } from '../../core/server/records';
import '../../codes_clubs/actions';
import '../../coupons/actions';
import '../actions';

/** Where a member stands in a loyalty program. */
export type Standing =
  | 'may_join'
  /** They aren't in it, and their earning is off. */
  | 'excluded'
  /** They are in it, or have gift codes to share. */
  | 'joined'
  /** They are in it, and their earning is off. */
  | 'joined_without_earning'
  /** They were in it, and nobody can join any more. */
  | 'past_member'
  | 'discontinued';

/** What the session and the server tell of a member, by the same names. */
export interface MemberFacts extends Partial<SubscriberData> {
  reward_coupon_status?: string | undefined;
  /** Whoever has joined the rewards is in it. */
  enroll_list?: object[];
}

const runs = (status: string | undefined): boolean => !!status && status !== '0';

/** The one rule for it. Where it leads is up to whoever asks. */
export function standing_in(program: ProgramName, member: MemberFacts): Standing {
  switch (program) {
    case 'rewards':
      if (!runs(member.reward_coupon_status)) return 'discontinued';
      if (member.enrolled_for_reward || member.enroll_list?.length) return 'joined';
      return member.reward_earn_status === '1' ? 'may_join' : 'excluded';
    case 'referrals':
      if (!runs(member.referral_reward_status)) return 'discontinued';
      return member.is_code_assigned === '1' ? 'joined' : 'may_join';
    case 'rebate': {
      if (!runs(member.rebate_program_status)) return 'discontinued';
      const earns = member.rebate_earn_status === '1';
      if (member.is_rebate_program_enrolled) return earns ? 'joined' : 'joined_without_earning';
      // Whoever the shop doesn't know yet can't have been excluded.
      return earns || member.customer_id === '' ? 'may_join' : 'excluded';
    }
    case 'membership':
      if (member.is_membership_program_enrolled && member.is_user_have_active_membership) return 'joined';
      if (member.is_membership_program_active) return 'may_join';
      return member.is_membership_program_enrolled ? 'past_member' : 'discontinued';
  }
}

/** The shop offers the membership, and they have none that is running. */
export function may_be_offered_membership(member: Partial<SubscriberData> | null | undefined): boolean {
  return !!member?.is_membership_program_active && !member.is_user_have_active_membership;
}

export function has_joined(standing: Standing): boolean {
  return standing === 'joined' || standing === 'joined_without_earning';
}

/** What asks the server for the facts. */
export function standing_question(program: ProgramName, { token, subscriber_id, customer_id }: CommonService) {
  const questions = {
    rewards: {
      action: 'check_reward_enrolled',
      send: { reward_enrolled_data: { token, subscriber_id, customer_id } },
    },
    referrals: { action: 'check_referral_code_assigned', send: {} },
    rebate: { action: 'check_rebate_enrolled', send: { token } },
    membership: { action: 'check_membership_enrolled', send: { token } },
  } as const;
  return questions[program];
}

const called = { rewards: 'rewards', referrals: 'referral', rebate: 'rebate', membership: 'Membership' };

export function discontinued(program: ProgramName, when = 'at this time'): string {
  return `We have discontinued our ${called[program]} program ${when}.`;
}

export const earning_off = 'Your earning status is now OFF.';
