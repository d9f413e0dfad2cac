/*
 * Declares the routes of the loyalty programs: joining, balances, histories and memberships. Each
 * row ties a path and a page name to a loader and to options for access, menu bar and the way
 * back. The nine joining routes share one component and differ in their `program` input and their
 * options.
 */
import { page, PageInfo } from '../core/pages/page-row';
import type { ProgramToJoin } from './enrolments';

/**
 * These loaders import a page only when they are called, so listing a route doesn't load its
 * component. A static import of one of these pages here would undo that for it.
 */
const enroll = async () => (await import('./enroll.page')).EnrollPage;
const reward_details = async () => (await import('./balances/reward-details.page')).RewardDetailsPage;
const reward_list = async () => (await import('./balances/reward-list.page')).RewardListPage;
const rebate_detail = async () => (await import('./balances/rebate-detail.page')).RebateDetailPage;
const rebate_list = async () => (await import('./balances/rebate-list.page')).RebateListPage;
const active_membership = async () => (await import('./membership/active-membership.page')).ActiveMembershipPage;
const past_membership = async () => (await import('./membership/past-membership.page')).PastMembershipPage;

/**
 * `as const` keeps values such as 'home' as literal types. Without it `back` would widen to
 * `string`, and `enrolment` would infer its `Back` as any string.
 */
const rewards = { access: 'member', bar: 'rewardsmenu', back: 'home' } as const;
const rebate = { access: 'member', bar: 'rebatemenu', back: 'home' } as const;
const membership = { access: 'member', bar: 'membershipmenu', back: 'home' } as const;
/**
 * Sets no `bar` and no `back`. Of the sign-up steps, only the membership's adds a way back.
 */
const signup = { access: 'member' } as const;
const tour = { access: 'member', bar: 'profilemenu', back: '/profile' } as const;

/** The same page joins each program: from the menu, after the sign-up, and in the tour of the profile. */
function enrolment<Path extends string, Back extends string = never>(
  program: ProgramToJoin,
  path: Path,
  name: string,
  info: PageInfo<Back, never>,
) {
  // `inputs` follows the spread, so the program passed here is the one the page gets, for example
  // `{ program: 'rebate' }`.
  return page(path, name, enroll, { ...info, inputs: { program } });
}

/**
 * Where a row spreads shared options, the fields after the spread replace them. The reward details
 * keep 'rewardsmenu' but go back to '/reward-list' and not to 'home', and the membership tour goes
 * back to 'home' and not to '/profile'.
 */
export const pages = [
  enrolment('rewards', 'enroll-reward', 'EnrollRewardPage', rewards),
  enrolment('rewards', 'signupo', 'SignupoPage', signup),
  enrolment('rewards', 'enroll-reward-tour-step', 'EnrollRewardTourStepPage', tour),
  enrolment('rebate', 'enroll-rebate', 'EnrollRebatePage', rebate),
  enrolment('rebate', 'enroll-rebate-signup-step', 'EnrollRebateSignupStepPage', signup),
  enrolment('rebate', 'enroll-rebate-tour-step', 'EnrollRebateTourStepPage', tour),
  enrolment('membership', 'enroll-membership', 'EnrollMembershipPage', membership),
  enrolment('membership', 'enroll-membership-signup-step', 'EnrollMembershipSignupStepPage', {
    ...signup,
    back: 'home',
  }),
  enrolment('membership', 'enroll-membership-tour-step', 'EnrollMembershipTourStepPage', { ...tour, back: 'home' }),
  page('reward-details', 'RewardDetailsPage', reward_details, { ...rewards, back: '/reward-list', restore: true }),
  page('reward-list', 'RewardListPage', reward_list, { ...rewards, restore: true }),
  page('rebate-detail', 'RebateDetailPage', rebate_detail, { ...rebate, back: '/rebate-list' }),
  page('rebate-list', 'RebateListPage', rebate_list, rebate),
  page('active-membership', 'ActiveMembershipPage', active_membership, membership),
  page('past-membership', 'PastMembershipPage', past_membership, membership),
];
