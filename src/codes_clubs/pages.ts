/*
 * Declares the routes of the club, promo code and gift code pages as rows built by `page`. Several
 * rows share a component and differ in their options, such as the inputs, the bar and the way
 * back. Components come in through dynamic imports, so this table doesn't pull in their code by
 * itself. An input that a row leaves out keeps the default declared in the component.
 */
import { page } from '../core/pages/page-row';

/**
 * The loaders named here each serve more than one route; those used once are written in their row.
 * The import runs when the loader is called, and a module is evaluated once however many routes
 * load it.
 */
const birthday = async () => (await import('./birthday.page')).BirthdayPage;
const gift_code = async () => (await import('./gift-code.page')).GiftCodePage;
const gift_codes = async () => (await import('./gift-codes.page')).GiftCodesPage;
const promo_code = async () => (await import('./promo-code.page')).PromoCodePage;
const referral_questions = async () => (await import('./referral-questions.page')).ReferralQuestionsPage;
const text_club = async () => (await import('./text-club.page')).TextClubPage;

/**
 * Other code navigates by these paths as plain strings, for example '/share-gift-code', so a
 * renamed path must change there too. Inputs that a component declares as required must come from
 * its row or from the address: both gift code lists set `mode`, and both detail rows set `title`.
 * Rows with `needs` name the ids a page can't work without and the path to take instead: the
 * detail page falls back to '/not-shared-code', its signup twin to '/signup-finish'.
 */
export const pages = [
  page(
    'special-offers-list',
    'SpecialOffersListPage',
    async () => (await import('./special-offers.page')).SpecialOffersPage,
    {
      access: 'open',
      bar: 'specialinvitemenu',
      back: 'home',
    },
  ),

  page('join-birthday-club', 'JoinBirthdayClubPage', birthday, {
    access: 'member',
    bar: 'profilemenu',
    back: '/profile',
    restore: true,
    inputs: { title: 'Birthday Club' },
  }),
  page('signupi', 'SignupiPage', birthday, { access: 'member' }),
  page('save-bithday-tour-step', 'SaveBithdayTourStepPage', birthday, {
    access: 'member',
    bar: 'profilemenu',
    back: '/profile',
  }),

  page('join-text-club', 'JoinTextClubPage', text_club, {
    access: 'member',
    bar: 'profilemenu',
    back: '/profile',
    restore: true,
    inputs: { title: 'Text Club' },
  }),
  page('signupj', 'SignupjPage', text_club, { access: 'member' }),
  page(
    'verify-profile-phone-code',
    'VerifyProfilePhoneCodePage',
    async () => (await import('./text-club-code.page')).TextClubCodePage,
    { access: 'member', bar: 'profilemenu', back: '/profile' },
  ),

  page('activate-code', 'ActivateCodePage', promo_code, {
    access: 'member',
    bar: 'activate_codemenu',
    restore: true,
    inputs: { title: 'Promotions', back: 'Cancel' },
  }),
  page('signupp', 'SignuppPage', promo_code, { access: 'member' }),

  page('no-code-assigned', 'NoCodeAssignedPage', referral_questions, {
    access: 'member',
    bar: 'referralmenu',
    back: 'home',
    inputs: { title: 'Refer Friends', back: '', asked_from: 'from_no_code_assigned' },
  }),
  page('referrals-details', 'ReferralsDetailsPage', referral_questions, {
    access: 'member',
    bar: 'referralmenu',
    inputs: { title: 'Questions?', back: 'Back', asked_from: 'from_referral_question' },
  }),
  page('signupq', 'SignupqPage', referral_questions, {
    access: 'member',
    inputs: { asked_from: 'from_signup_referral_question' },
  }),

  page('not-shared-code', 'NotSharedCodePage', gift_codes, {
    access: 'member',
    bar: 'referralmenu',
    back: 'home',
    restore: true,
    inputs: { mode: 'not_shared' },
  }),
  page('shared-code', 'SharedCodePage', gift_codes, {
    access: 'member',
    bar: 'referralmenu',
    back: 'home',
    restore: true,
    inputs: { mode: 'shared' },
  }),
  page('gift-code-detail', 'GiftCodeDetailPage', gift_code, {
    access: 'member',
    bar: 'referralmenu',
    needs: { ids: ['voucher_code_id'], else: '/not-shared-code' },
    restore: true,
    inputs: { title: 'Gift Code Detail', back: 'Back' },
  }),
  page('signup-random-gift-code-detail', 'SignupRandomGiftCodeDetailPage', gift_code, {
    access: 'member',
    bar: 'referralmenu',
    needs: { ids: ['voucher_code_id'], else: '/signup-finish' },
    inputs: { title: 'Refer a friend' },
  }),
  page('share-gift-code', 'ShareGiftCodePage', async () => (await import('./share-gift-code.page')).ShareGiftCodePage, {
    access: 'member',
    bar: 'referralmenu',
    needs: { ids: ['voucher_code_id'], else: '/not-shared-code' },
  }),
];
