import { page, PageRow, unbuilt } from '../core/page-row';

export const pages: readonly PageRow[] = [
  page('enroll-rebate', 'EnrollRebatePage', unbuilt, { access: 'member', bar: 'rebatemenu', back: 'home' }),
  page('enroll-rebate-tour-step', 'EnrollRebateTourStepPage', unbuilt, { access: 'member', back: '/profile' }),
  page('enroll-rebate-signup-step', 'EnrollRebateSignupStepPage', unbuilt, { access: 'member' }),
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
  page('enroll-membership', 'EnrollMembershipPage', unbuilt, { access: 'member', bar: 'membershipmenu', back: 'home' }),
  page('past-membership', 'PastMembershipPage', unbuilt, { access: 'member', bar: 'membershipmenu', back: 'home' }),
  page('active-membership', 'ActiveMembershipPage', unbuilt, { access: 'member', bar: 'membershipmenu', back: 'home' }),
  page('enroll-membership-signup-step', 'EnrollMembershipSignupStepPage', unbuilt, { access: 'member', back: 'home' }),
  page('enroll-membership-tour-step', 'EnrollMembershipTourStepPage', unbuilt, { access: 'member', back: 'home' }),
];
