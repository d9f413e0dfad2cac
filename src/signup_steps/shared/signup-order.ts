import type { CommonService } from '../../core/common';
import type { Address } from '../../core/pages/page-row';
import type { PageParams } from '../../core/pages/pages';
import type { ShopInfo, SubscriberData } from '../../core/server/records';
import { may_be_offered_membership } from '../../programs/shared/standing';

type SignupStepPage =
  | '/signupo'
  | '/enroll-rebate-signup-step'
  | '/enroll-membership-signup-step'
  | '/signupi'
  | '/save-push-signup-step'
  | '/signupj';

interface SignupStep {
  page: SignupStepPage;
  /** The shop runs the program. */
  runs?: (shop: ShopInfo) => boolean;
  /** The member can still do this step. */
  open_to?: (member: Partial<SubscriberData>) => boolean;
}

const birthday_club = '/signupi';

const may_earn = (member: Partial<SubscriberData>): boolean => member.reward_earn_status === '1';

/** What a new member is offered, in this order. The rows can change places. */
const offered_steps = Object.values<SignupStep>({
  rewards: {
    page: '/signupo',
    runs: (shop) => shop.reward_coupon_data?.status === '1',
    open_to: (member) => may_earn(member) && !member.enrolled_for_reward,
  },
  rebate: {
    page: '/enroll-rebate-signup-step',
    runs: (shop) => shop.rebate_module_data?.status === '1',
    open_to: (member) => may_earn(member) && !member.is_rebate_program_enrolled,
  },
  membership: { page: '/enroll-membership-signup-step', open_to: may_be_offered_membership },
  birthday_club: { page: birthday_club, runs: (shop) => shop.birthday_coupon_data?.status === '1' },
  push_messages: { page: '/save-push-signup-step', open_to: (member) => member.push_value === '0' },
  text_club: { page: '/signupj', runs: (shop) => shop.smstext_coupon_data?.status === '1' },
});

export interface OfferedSteps {
  /** Offers only these steps. */
  only?: readonly SignupStepPage[];
  /** Offers all programs that the shop runs, whatever the member's record says. */
  unchecked?: boolean;
}

interface SignupFacts extends Pick<CommonService, 'shop_info' | 'isPushEnabled'> {
  subscriber_data: Partial<SubscriberData> | null;
}

/** Returns the first step that applies, else the one for the preferences, which everybody gets. */
export function next_signup_step(
  { shop_info, subscriber_data: member }: Pick<SignupFacts, 'shop_info' | 'subscriber_data'>,
  { only, unchecked }: OfferedSteps = {},
): Address {
  const next = offered_steps.find(({ page, runs, open_to }) => {
    if (only && !only.includes(page)) return false;
    if (runs && !runs(shop_info)) return false;
    if (!open_to) return true;
    return !!member && ((unchecked && !!runs) || open_to(member));
  });
  return next?.page ?? '/signupk';
}

interface NextPage {
  path: Address;
  params?: PageParams;
}

const to = (path: Address) => (): NextPage => ({ path });

/** The steps before and after those that depend on the shop's programs. */
const other_steps: Record<string, (facts: SignupFacts) => NextPage> = {
  // The search for the member's record at the shop, and the proof that it is theirs
  '/signupl': (facts) => ({ path: next_signup_step(facts) }),
  '/signupn': (facts) => ({ path: next_signup_step(facts) }),
  // The preferences for messages
  '/signupk': to('/signupp'),
  // A promo code
  '/signupp': ({ shop_info, subscriber_data: member }) => {
    if (shop_info.referral_reward_coupon?.status !== '1') return { path: '/signup-finish' };
    const code = member?.is_code_assigned === '1' && member.assigned_voucher_code_data;
    return code
      ? { path: '/signup-random-gift-code-detail', params: { voucher_code_id: code.id } }
      : { path: '/signupq' };
  },
  // The request for gift codes to share
  '/signupq': to('/signup-finish'),
  '/signup-random-gift-code-detail': to('/signup-finish'),
  '/signup-finish': to('/profile'),
};

/** Returns the page after a step that was done or skipped; undefined if `page` isn't part of the sign-up. */
export function signup_step_after(page: string, facts: SignupFacts): NextPage | undefined {
  const other = other_steps[page];
  if (other) return other(facts);
  const at = offered_steps.findIndex((step) => step.page === page);
  if (at < 0) return undefined;
  const only = offered_steps.slice(at + 1).map((step) => step.page);
  if (page !== birthday_club) return { path: next_signup_step(facts, { only }) };
  // The phone's settings may have turned push messages off since the member allowed them.
  const subscriber_data = { ...facts.subscriber_data, push_value: facts.isPushEnabled ? '1' : '0' } as const;
  return { path: next_signup_step({ shop_info: facts.shop_info, subscriber_data }, { only }) };
}
