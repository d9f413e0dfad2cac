import { page, PageInfo, PageRow } from '../core/page-row';
import type { ProgramName } from './shared/program-dialogs';

const active = async () => (await import('./membership/active-membership.page')).ActiveMembershipPage;
const past = async () => (await import('./membership/past-membership.page')).PastMembershipPage;
const enroll = async () => (await import('./enroll.page')).EnrollPage;

/** Each program can be joined from its menu, after the sign-up, and in the tour of the profile. */
const enrolment: [ProgramName, path: string, name: string, info: Partial<PageInfo>][] = [
  ['reward', 'enroll-reward', 'EnrollRewardPage', { bar: 'rewardsmenu', back: 'home' }],
  ['reward', 'signupo', 'SignupoPage', {}],
  ['reward', 'enroll-reward-tour-step', 'EnrollRewardTourStepPage', { back: '/profile' }],
  ['rebate', 'enroll-rebate', 'EnrollRebatePage', { bar: 'rebatemenu', back: 'home' }],
  ['rebate', 'enroll-rebate-signup-step', 'EnrollRebateSignupStepPage', {}],
  ['rebate', 'enroll-rebate-tour-step', 'EnrollRebateTourStepPage', { back: '/profile' }],
  ['membership', 'enroll-membership', 'EnrollMembershipPage', { bar: 'membershipmenu', back: 'home' }],
  ['membership', 'enroll-membership-signup-step', 'EnrollMembershipSignupStepPage', {}],
  ['membership', 'enroll-membership-tour-step', 'EnrollMembershipTourStepPage', { back: '/profile' }],
];

export const pages: readonly PageRow[] = [
  ...enrolment.map(([program, path, name, info]) =>
    page(path, name, enroll, { access: 'member', ...info, inputs: { program } }),
  ),
  page(
    'reward-details',
    'RewardDetailsPage',
    async () => (await import('./balances/reward-details.page')).RewardDetailsPage,
    { access: 'member', bar: 'rewardsmenu', back: '/reward-list', restore: true },
  ),
  page('reward-list', 'RewardListPage', async () => (await import('./balances/reward-list.page')).RewardListPage, {
    access: 'member',
    bar: 'rewardsmenu',
    back: 'home',
    restore: true,
  }),
  page(
    'rebate-detail',
    'RebateDetailPage',
    async () => (await import('./balances/rebate-detail.page')).RebateDetailPage,
    { access: 'member', bar: 'rebatemenu', back: '/rebate-list' },
  ),
  page('rebate-list', 'RebateListPage', async () => (await import('./balances/rebate-list.page')).RebateListPage, {
    access: 'member',
    bar: 'rebatemenu',
    back: 'home',
  }),
  page('past-membership', 'PastMembershipPage', past, { access: 'member', bar: 'membershipmenu', back: 'home' }),
  page('active-membership', 'ActiveMembershipPage', active, { access: 'member', bar: 'membershipmenu', back: 'home' }),
];
