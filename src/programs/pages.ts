import { page, PageRow, unbuilt } from '../core/page-row';

export const pages: readonly PageRow[] = [
  page('enroll-rebate', 'EnrollRebatePage', unbuilt, { access: 'member', bar: 'rebatemenu', back: 'home' }),
  page('enroll-rebate-tour-step', 'EnrollRebateTourStepPage', unbuilt, { access: 'member', back: '/profile' }),
  page('enroll-rebate-signup-step', 'EnrollRebateSignupStepPage', unbuilt, { access: 'member' }),
  page('rebate-list', 'RebateListPage', unbuilt, { access: 'member', bar: 'rebatemenu', back: 'home' }),
  page('rebate-detail', 'RebateDetailPage', unbuilt, { access: 'member', bar: 'rebatemenu', back: 'home' }),
  page('enroll-membership', 'EnrollMembershipPage', unbuilt, { access: 'member', bar: 'membershipmenu', back: 'home' }),
  page('past-membership', 'PastMembershipPage', unbuilt, { access: 'member', bar: 'membershipmenu', back: 'home' }),
  page('active-membership', 'ActiveMembershipPage', unbuilt, { access: 'member', bar: 'membershipmenu', back: 'home' }),
  page('enroll-membership-signup-step', 'EnrollMembershipSignupStepPage', unbuilt, { access: 'member', back: 'home' }),
  page('enroll-membership-tour-step', 'EnrollMembershipTourStepPage', unbuilt, { access: 'member', back: 'home' }),
];
