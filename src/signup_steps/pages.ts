import { page, PageRow, unbuilt } from '../core/page-row';

export const pages: readonly PageRow[] = [
  page('signupj', 'SignupjPage', unbuilt, { access: 'member' }),
  page('signupk', 'SignupkPage', unbuilt, { access: 'member' }),
  page('signupl', 'SignuplPage', unbuilt, { access: 'member' }),
  page('signupn', 'SignupnPage', unbuilt, { access: 'member' }),
  page('signupo', 'SignupoPage', unbuilt, { access: 'member' }),
  page('signupp', 'SignuppPage', unbuilt, { access: 'member' }),
  page('signupq', 'SignupqPage', unbuilt, { access: 'member' }),
  page('save-bithday-tour-step', 'SaveBithdayTourStepPage', unbuilt, { access: 'member', back: '/profile' }),
  page('save-profile-image-tour-step', 'SaveProfileImageTourStepPage', unbuilt, { access: 'member', back: '/profile' }),
  page('save-push-signup-step', 'SavePushSignupStepPage', unbuilt, { access: 'member' }),
  page('save-push-tour-step', 'SavePushTourStepPage', unbuilt, { access: 'member', back: '/profile' }),
  page('save-vehicle-profile-tour-step', 'SaveVehicleProfileTourStepPage', unbuilt, {
    access: 'member',
    back: '/profile',
  }),
  page('signup-finish', 'SignupFinishPage', unbuilt, { access: 'member', back: '/profile' }),
  page('signupi', 'SignupiPage', unbuilt, { access: 'member' }),
  page('connect-customer-step1', 'ConnectCustomerStep1Page', unbuilt, { access: 'member', restore: true }),
  page('connect-customer-step1-tour-step', 'ConnectCustomerStep1TourStepPage', unbuilt, {
    access: 'member',
    back: '/profile',
  }),
  page('connect-customer-step2', 'ConnectCustomerStep2Page', unbuilt, { access: 'member' }),
  page('connect-customer-step2-tour-step', 'ConnectCustomerStep2TourStepPage', unbuilt, {
    access: 'member',
    back: '/profile',
  }),
  page('connected-customer', 'ConnectedCustomerPage', unbuilt, { access: 'member', back: '/profile', restore: true }),
  page('verify-profile-phone-code', 'VerifyProfilePhoneCodePage', unbuilt, { access: 'member', back: '/profile' }),
  page('signup-random-gift-code-detail', 'SignupRandomGiftCodeDetailPage', unbuilt, { access: 'member' }),
];
