import { page, PageRow, unbuilt } from '../core/page-row';

const birthday = async () => (await import('./shared/birthday.page')).BirthdayPage;

export const pages: readonly PageRow[] = [
  page('special-offers-list', 'SpecialOffersListPage', unbuilt, {
    access: 'open',
    bar: 'specialinvitemenu',
    back: 'home',
  }),
  page('shared-code', 'SharedCodePage', unbuilt, {
    access: 'member',
    bar: 'referralmenu',
    back: 'home',
    restore: true,
  }),
  page('share-gift-code', 'ShareGiftCodePage', unbuilt, { access: 'member', bar: 'referralmenu' }),
  page('gift-code-detail', 'GiftCodeDetailPage', unbuilt, {
    access: 'member',
    bar: 'referralmenu',
    back: '/not-shared-code',
    needs: { ids: ['voucher_code_id'], else: '/not-shared-code' },
    restore: true,
  }),
  page('join-birthday-club', 'JoinBirthdayClubPage', birthday, {
    access: 'member',
    back: '/profile',
    restore: true,
    inputs: { title: 'Birthday Club' },
  }),
  page('join-text-club', 'JoinTextClubPage', unbuilt, { access: 'member', back: '/profile', restore: true }),
  page('no-code-assigned', 'NoCodeAssignedPage', unbuilt, { access: 'member', bar: 'referralmenu', back: 'home' }),
  page('not-shared-code', 'NotSharedCodePage', unbuilt, {
    access: 'member',
    bar: 'referralmenu',
    back: 'home',
    restore: true,
  }),
  page('referrals-details', 'ReferralsDetailsPage', unbuilt, { access: 'member', bar: 'referralmenu' }),
];
