import type { CommonService } from '../../core/common';
import type { ProgramName } from '../../core/events';
import type { SubscriberData } from '../../core/server/records';

/** A member's status in a loyalty program. */
export type Standing =
  | 'may_join'
  /** Hasn't joined, and can't: the shop has turned their earning off. */
  | 'excluded'
  /** For the referrals: has gift codes to share. */
  | 'joined'
  /** Has joined, but the shop has turned their earning off. */
  | 'joined_without_earning'
  /** Was a member once, and nobody can join any more. */
  | 'past_member'
  | 'discontinued';

/** The fields of a member on which the standing depends. The session and the server use the same names. */
export interface MemberFacts extends Partial<SubscriberData> {
  reward_coupon_status?: string | undefined;
  /** Not empty if the member has joined the rewards. */
  enroll_list?: object[];
}

const is_running = (status: string | undefined): boolean => !!status && status !== '0';

export function standing_in(program: ProgramName, member: MemberFacts): Standing {
  switch (program) {
    case 'rewards':
      if (!is_running(member.reward_coupon_status)) return 'discontinued';
      if (member.enrolled_for_reward || member.enroll_list?.length) return 'joined';
      return member.reward_earn_status === '1' ? 'may_join' : 'excluded';
    case 'referrals':
      if (!is_running(member.referral_reward_status)) return 'discontinued';
      return member.is_code_assigned === '1' ? 'joined' : 'may_join';
    case 'rebate': {
      if (!is_running(member.rebate_program_status)) return 'discontinued';
      const earns = member.rebate_earn_status === '1';
      if (member.is_rebate_program_enrolled) return earns ? 'joined' : 'joined_without_earning';
      // The shop can't have excluded a member without a customer record.
      return earns || !member.customer_id ? 'may_join' : 'excluded';
    }
    case 'membership':
      if (member.is_membership_program_enrolled && member.is_user_have_active_membership) return 'joined';
      if (member.is_membership_program_active) return 'may_join';
      return member.is_membership_program_enrolled ? 'past_member' : 'discontinued';
  }
}

export function may_be_offered_membership(member: Partial<SubscriberData> | null | undefined): boolean {
  return !!member?.is_membership_program_active && !member.is_user_have_active_membership;
}

export function has_joined(standing: Standing): boolean {
  return standing === 'joined' || standing === 'joined_without_earning';
}

/** The request that loads `MemberFacts` for a program. */
export function standing_request(program: ProgramName, { token, subscriber_id, customer_id }: CommonService) {
  const requests = {
    rewards: {
      action: 'check_reward_enrolled',
      send: { reward_enrolled_data: { token, subscriber_id, customer_id } },
    },
    referrals: { action: 'check_referral_code_assigned', send: {} },
    rebate: { action: 'check_rebate_enrolled', send: { token } },
    membership: { action: 'check_membership_enrolled', send: { token } },
  } as const;
  return requests[program];
}

const names = { rewards: 'rewards', referrals: 'referral', rebate: 'rebate', membership: 'Membership' };

export function discontinued(program: ProgramName, when = 'at this time'): string {
  return `We have discontinued our ${names[program]} program ${when}.`;
}

export const earning_off = 'Your earning status is now OFF.';
