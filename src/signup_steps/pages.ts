import { page, PageRow, unbuilt } from '../core/page-row';

const record_search = async () => (await import('./record-search.page')).RecordSearchPage;
const record_proof = async () => (await import('./record-proof.page')).RecordProofPage;

export const pages: readonly PageRow[] = [
  page('signupj', 'SignupjPage', unbuilt, { access: 'member' }),
  page('signupl', 'SignuplPage', record_search, { access: 'member' }),
  page('signupn', 'SignupnPage', record_proof, { access: 'member' }),
  page(
    'save-profile-image-tour-step',
    'SaveProfileImageTourStepPage',
    async () => (await import('./photo-step.page')).PhotoStepPage,
    { access: 'member', back: '/profile' },
  ),
  page('save-push-signup-step', 'SavePushSignupStepPage', unbuilt, { access: 'member' }),
  page('save-push-tour-step', 'SavePushTourStepPage', unbuilt, { access: 'member', back: '/profile' }),
  page(
    'save-vehicle-profile-tour-step',
    'SaveVehicleProfileTourStepPage',
    async () => (await import('./vehicle-step.page')).VehicleStepPage,
    {
      access: 'member',
      back: '/profile',
    },
  ),
  page('signup-finish', 'SignupFinishPage', async () => (await import('./signup-finish.page')).SignupFinishPage, {
    access: 'member',
    back: '/profile',
  }),
  page('connect-customer-step1', 'ConnectCustomerStep1Page', record_search, { access: 'member', restore: true }),
  page('connect-customer-step1-tour-step', 'ConnectCustomerStep1TourStepPage', record_search, {
    access: 'member',
    back: '/profile',
  }),
  page('connect-customer-step2', 'ConnectCustomerStep2Page', record_proof, { access: 'member' }),
  page('connect-customer-step2-tour-step', 'ConnectCustomerStep2TourStepPage', record_proof, {
    access: 'member',
    back: '/profile',
  }),
  page(
    'connected-customer',
    'ConnectedCustomerPage',
    async () => (await import('./connected-customer.page')).ConnectedCustomerPage,
    { access: 'member', back: '/profile', restore: true },
  ),
  page('verify-profile-phone-code', 'VerifyProfilePhoneCodePage', unbuilt, { access: 'member', back: '/profile' }),
];
