import type { CommonService } from '../../core/common';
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
  open_to?: (member: SubscriberData) => boolean;
}

const may_earn = (member: SubscriberData): boolean => member.reward_earn_status === '1';

/** What a new member is offered, in this order. */
const signup_steps: readonly SignupStep[] = [
  {
    page: '/signupo',
    runs: (shop) => shop.reward_coupon_data?.status === '1',
    open_to: (member) => may_earn(member) && !member.enrolled_for_reward,
  },
  {
    page: '/enroll-rebate-signup-step',
    runs: (shop) => shop.rebate_module_data?.status === '1',
    open_to: (member) => may_earn(member) && !member.is_rebate_program_enrolled,
  },
  {
    page: '/enroll-membership-signup-step',
    open_to: may_be_offered_membership,
  },
  { page: '/signupi', runs: (shop) => shop.birthday_coupon_data?.status === '1' },
  { page: '/save-push-signup-step', open_to: (member) => member.push_value === '0' },
  { page: '/signupj', runs: (shop) => shop.smstext_coupon_data?.status === '1' },
];

export interface OfferedSteps {
  /** Offers only these steps. */
  only?: readonly SignupStepPage[];
  /** Offers all programs that the shop runs, whatever the member's record says. */
  unchecked?: boolean;
}

type SignupFacts = Pick<CommonService, 'shop_info' | 'subscriber_data' | 'isPushEnabled'>;

/** Returns the first step that applies, else the one for the preferences, which everybody gets. */
export function next_signup_step(
  { shop_info, subscriber_data: member }: Pick<SignupFacts, 'shop_info' | 'subscriber_data'>,
  { only, unchecked }: OfferedSteps = {},
): string {
  const next = signup_steps.find(({ page, runs, open_to }: SignupStep) => {
    if (only && !only.includes(page)) return false;
    if (runs && !runs(shop_info)) return false;
    if (!open_to) return true;
    return !!member && ((unchecked && !!runs) || open_to(member));
  });
  return next?.page ?? '/signupk';
}

interface NextPage {
  path: string;
  params?: PageParams;
}

const to = (path: string) => (): NextPage => ({ path });

/** The steps before and after those that depend on the shop's programs. */
const other_steps: Record<string, (facts: SignupFacts) => NextPage> = {
  '/signupl': (facts) => ({ path: next_signup_step(facts) }),
  '/signupn': (facts) => ({ path: next_signup_step(facts) }),
  '/signupk': to('/signupp'),
  '/signupp': ({ shop_info, subscriber_data: member }) => {
    if (shop_info.referral_reward_coupon?.status !== '1') return { path: '/signup-finish' };
    const code = member?.is_code_assigned === '1' && member.assigned_voucher_code_data;
    return code
      ? { path: '/signup-random-gift-code-detail', params: { voucher_code_id: code.id } }
      : { path: '/signupq' };
  },
  '/signupq': to('/signup-finish'),
  '/signup-random-gift-code-detail': to('/signup-finish'),
  '/signup-finish': to('/profile'),
};

/** Returns the page after a step that was done or skipped; undefined if `page` isn't part of the sign-up. */
export function signup_step_after(page: string, facts: SignupFacts): NextPage | undefined {
  const other = other_steps[page];
  if (other) return other(facts);
  const at = signup_steps.findIndex((step) => step.page === page);
  if (at < 0) return undefined;
  // The phone's settings may have turned push messages off since the member allowed them.
  if (page === '/signupi' && !facts.isPushEnabled) return { path: '/save-push-signup-step' };
  const later = signup_steps.slice(at + (page === '/signupi' ? 2 : 1)).map((step) => step.page);
  return { path: next_signup_step(facts, { only: later }) };
}
