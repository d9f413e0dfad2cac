/*
 * Lists the pages of the sign-up and of the profile's steps, tying each path and page name to a
 * loader and to its options. Some components serve several paths: the record search and the record
 * proof three each, the push step two. Their sign-up entries ask only for a member, while the
 * others add the profile's bar and way back.
 */
import { page } from '../core/pages/page-row';

/**
 * The import stays inside the function, so the page's code loads when the loader is called, not
 * along with this table.
 */
const record_search = async () => (await import('./record-search.page')).RecordSearchPage;
const record_proof = async () => (await import('./record-proof.page')).RecordProofPage;
const push_step = async () => (await import('./push-step.page')).PushStepPage;

/** What the pages that complete the profile have in common. */
const to_profile = { access: 'member', bar: 'profilemenu', back: '/profile' } as const;

/**
 * `restore` is set on just two entries, added to a copy of `to_profile`.
 */
export const pages = [
  page('signupl', 'SignuplPage', record_search, { access: 'member' }),
  page('signupn', 'SignupnPage', record_proof, { access: 'member' }),
  page(
    'save-profile-image-tour-step',
    'SaveProfileImageTourStepPage',
    async () => (await import('./photo-step.page')).PhotoStepPage,
    to_profile,
  ),
  page('save-push-signup-step', 'SavePushSignupStepPage', push_step, { access: 'member' }),
  page('save-push-tour-step', 'SavePushTourStepPage', push_step, to_profile),
  page(
    'save-vehicle-profile-tour-step',
    'SaveVehicleProfileTourStepPage',
    async () => (await import('./vehicle-step.page')).VehicleStepPage,
    to_profile,
  ),
  page('signup-finish', 'SignupFinishPage', async () => (await import('./signup-finish.page')).SignupFinishPage, {
    access: 'member',
    back: '/profile',
  }),
  page('connect-customer-step1', 'ConnectCustomerStep1Page', record_search, { ...to_profile, restore: true }),
  page('connect-customer-step1-tour-step', 'ConnectCustomerStep1TourStepPage', record_search, to_profile),
  page('connect-customer-step2', 'ConnectCustomerStep2Page', record_proof, to_profile),
  page('connect-customer-step2-tour-step', 'ConnectCustomerStep2TourStepPage', record_proof, to_profile),
  page(
    'connected-customer',
    'ConnectedCustomerPage',
    async () => (await import('./connected-customer.page')).ConnectedCustomerPage,
    { ...to_profile, restore: true },
  ),
];
