import type { CommonService } from '../../core/common';
import type { ShopInfo, SubscriberData } from '../../core/records';

type SignupStepPage =
  | '/signupo'
  | '/enroll-rebate-signup-step'
  | '/enroll-membership-signup-step'
  | '/signupi'
  | '/save-push-signup-step'
  | '/signupj';

interface SignupStep {
  page: SignupStepPage;
  /** The program is on. */
  runs?: (shop: ShopInfo) => boolean;
  /** It is still open to the member. */
  open_to?: (member: SubscriberData) => boolean;
}

const may_earn = (member: SubscriberData): boolean => member.reward_earn_status === '1';

/** What a new member is offered, one step after the other. */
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
    open_to: (member) => !!member.is_membership_program_active && !member.is_user_have_active_membership,
  },
  { page: '/signupi', runs: (shop) => shop.birthday_coupon_data?.status === '1' },
  { page: '/save-push-signup-step', open_to: (member) => member.push_value === '0' },
  { page: '/signupj', runs: (shop) => shop.smstext_coupon_data?.status === '1' },
];

export interface OfferedSteps {
  /** Only these; all when left out. */
  only?: readonly SignupStepPage[];
  /** A program that is on is offered whatever the member's record says. */
  unchecked?: boolean;
}

/** The first step that applies, else the last one, which asks for everybody's preferences. */
export function next_signup_step(
  { shop_info, subscriber_data: member }: Pick<CommonService, 'shop_info' | 'subscriber_data'>,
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
