/** Where the hardware back button leads: a path, whoever's home, the vehicle being looked at, or out of the app. */
export type BackTarget = `/${string}` | 'home' | 'vehicle' | 'exit';

export interface PageInfo {
  /** Who may open it; "entry" pages belong to the start of the app. */
  access: 'member' | 'guest' | 'open' | 'entry';
  /** The entry of the menus and tabs that it highlights; its name when it has none of its own. */
  bar?: string;
  back?: BackTarget;
  /** Parameters without which the page can't show anything, and where it leads then. */
  needs?: { ids: readonly string[]; else: string };
  /** Holds entries that are lost when the page is left. */
  form?: true;
  /** A step of the sign-up: what was entered before stays. */
  keeps_signup?: true;
  /** A step that asks for more of somebody who has given their name; without one it leads there. */
  needs_name?: string;
  /** Opened again from the address, after a reload or a sign-in. */
  restore?: true;
}

export interface PageRow extends PageInfo {
  path: string;
  name: string;
  load: () => Promise<object>;
}

function page(path: string, name: string, load: PageRow['load'], info: PageInfo): PageRow {
  return { path, name, load, ...info };
}

/** A step of the sign-up after the first one. */
function signup_step(
  path: string,
  name: string,
  load: PageRow['load'],
  back: BackTarget,
  needs_name = '/signupa',
): PageRow {
  return page(path, name, load, { access: 'guest', bar: 'signupmenu', back, keeps_signup: true, needs_name });
}

const email_wait = () => import('../auth/email-wait.page');
const phone_step = () => import('../auth/phone-step.page');
const code_step = () => import('../auth/code-step.page');

/** Stands in for a page that isn't built yet. */
const unbuilt = () => import('./unbuilt/unbuilt.page');

/** Every page of the app. Its name is the one by which messages and push notifications open it. */
export const page_table: readonly PageRow[] = [
  // Entry and home screens
  page('loading', 'LoadingPage', () => import('../entry/loading.page'), { access: 'entry', back: 'exit' }),
  page('guest-home', 'GuestHomePage', () => import('../entry/guest-home.page'), {
    access: 'guest',
    bar: 'guest_home',
    back: 'exit',
  }),
  page('app-issue', 'AppIssuePage', () => import('../entry/app-issue.page'), { access: 'entry', back: 'exit' }),
  page('member-home', 'MemberHomePage', () => import('../entry/member-home.page'), {
    access: 'member',
    bar: 'member_home',
    back: 'exit',
  }),
  page('location-list', 'LocationListPage', () => import('../entry/location-list.page'), {
    access: 'entry',
    back: 'exit',
  }),
  page('tour-steps', 'TourStepsPage', () => import('../entry/tour-steps.page'), { access: 'entry', back: 'exit' }),
  page('custom-locations', 'CustomLocationsPage', () => import('../entry/custom-locations.page'), {
    access: 'open',
    back: 'exit',
  }),

  // Sign-in and registration
  page('login', 'LoginPage', () => import('../auth/login.page'), {
    access: 'guest',
    bar: 'loginmenu',
    back: '/guest-home',
  }),
  page('forget-password', 'ForgetPasswordPage', () => import('../auth/forget-password.page'), {
    access: 'guest',
    bar: 'forgetpassword',
    back: '/login',
  }),
  page('signupa', 'SignupaPage', () => import('../auth/signupa.page'), {
    access: 'guest',
    bar: 'signupmenu',
    back: '/login',
    keeps_signup: true,
  }),
  signup_step('signupb', 'SignupbPage', () => import('../auth/signupb.page'), '/signupa'),
  signup_step('signupc', 'SignupcPage', () => import('../auth/signupc.page'), '/signupa'),
  signup_step('signup3c2', 'Signup3c2Page', email_wait, '/signupc'),
  signup_step('signup4a', 'Signup4aPage', phone_step, '/signupc'),
  signup_step('signupf', 'SignupfPage', code_step, '/signup4a'),
  signup_step('signup2bv', 'Signup2bvPage', email_wait, '/signupb'),
  signup_step('pending-unsub-text-verify', 'PendingUnsubTextVerifyPage', phone_step, '/signup2bv'),
  signup_step(
    'pending-unsub-check-text-verify',
    'PendingUnsubCheckTextVerifyPage',
    code_step,
    '/pending-unsub-text-verify',
  ),
  signup_step(
    'resend-email-verification-page',
    'ResendEmailVerificationPagePage',
    email_wait,
    '/forget-password',
    '/forget-password',
  ),
  signup_step(
    'resend-text-verification-step1-page',
    'ResendTextVerificationStep1PagePage',
    phone_step,
    '/resend-email-verification-page',
    '/forget-password',
  ),
  signup_step(
    'resend-text-verification-step2-page',
    'ResendTextVerificationStep2PagePage',
    code_step,
    '/resend-text-verification-step1-page',
    '/forget-password',
  ),

  // Rewards and coupons
  page('unused-coupons', 'UnusedCouponsPage', () => import('../rewards/coupons.page'), {
    access: 'member',
    bar: 'couponmenu',
    back: 'home',
    restore: true,
  }),
  page('used-coupons', 'UsedCouponsPage', () => import('../rewards/coupons.page'), {
    access: 'member',
    bar: 'couponmenu',
    back: 'home',
    restore: true,
  }),
  page('reward-details', 'RewardDetailsPage', unbuilt, {
    access: 'member',
    bar: 'rewardsmenu',
    back: 'home',
    restore: true,
  }),
  page('reward-list', 'RewardListPage', unbuilt, { access: 'member', bar: 'rewardsmenu', back: 'home', restore: true }),
  page('coupon-detail', 'CouponDetailPage', () => import('../rewards/coupon-detail.page'), {
    access: 'member',
    bar: 'couponmenu',
    back: '/unused-coupons',
    needs: { ids: ['coupon_id'], else: '/unused-coupons' },
    restore: true,
  }),
  page('enroll-reward', 'EnrollRewardPage', unbuilt, { access: 'member', bar: 'rewardsmenu', back: 'home' }),
  page('enroll-reward-tour-step', 'EnrollRewardTourStepPage', unbuilt, { access: 'member', back: '/profile' }),
  page('activate-code', 'ActivateCodePage', unbuilt, { access: 'member', bar: 'activate_codemenu', restore: true }),

  // Vehicles
  page('vehicles', 'VehiclesPage', unbuilt, { access: 'member', bar: 'vehiclemenu', back: 'home', restore: true }),
  page('view-vehicle-details', 'ViewVehicleDetailsPage', unbuilt, {
    access: 'member',
    back: '/active-vehicles',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('view-vehicle-on-file-service', 'ViewVehicleOnFileServicePage', unbuilt, { access: 'member', restore: true }),
  page('view-vehicle-on-file-vehicle', 'ViewVehicleOnFileVehiclePage', unbuilt, {
    access: 'member',
    back: 'vehicle',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('save-trim-level', 'SaveTrimLevelPage', unbuilt, { access: 'member' }),
  page('edit-vehicle-profile', 'EditVehicleProfilePage', unbuilt, {
    access: 'member',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('add-vehicle-step1', 'AddVehicleStep1Page', unbuilt, { access: 'member', back: '/active-vehicles' }),
  page('add-vehicle-step2a', 'AddVehicleStep2aPage', unbuilt, { access: 'member' }),
  page('add-vehicle-step2b', 'AddVehicleStep2bPage', unbuilt, { access: 'member' }),
  page('add-vehicle-step3', 'AddVehicleStep3Page', unbuilt, { access: 'member' }),
  page('add-vehicle-vehicle-list', 'AddVehicleVehicleListPage', unbuilt, { access: 'member' }),
  page('active-vehicles', 'ActiveVehiclesPage', unbuilt, { access: 'member', bar: 'vehiclemenu', back: 'home' }),
  page('not-active-vehicles', 'NotActiveVehiclesPage', unbuilt, { access: 'member', bar: 'vehiclemenu', back: 'home' }),
  page('not-connected-vehicles', 'NotConnectedVehiclesPage', unbuilt, {
    access: 'member',
    bar: 'vehiclemenu',
    back: 'home',
  }),

  // Service history
  page('vehicle-service-history', 'VehicleServiceHistoryPage', unbuilt, {
    access: 'member',
    back: '/active-vehicles',
    needs: { ids: ['vehicle_filter'], else: '/history' },
    restore: true,
  }),
  page('view-single-service-details', 'ViewSingleServiceDetailsPage', unbuilt, { access: 'member', restore: true }),
  page('save-tag', 'SaveTagPage', unbuilt, { access: 'member' }),
  page('edit-manual-service', 'EditManualServicePage', unbuilt, { access: 'member' }),
  page('history', 'HistoryPage', unbuilt, { access: 'member', bar: 'historymenu', back: 'home', restore: true }),
  page('add-manual-service', 'AddManualServicePage', unbuilt, { access: 'member' }),
  page('vehicle-recommended-services', 'VehicleRecommendedServicesPage', unbuilt, {
    access: 'member',
    back: '/active-vehicles',
  }),

  // Invoices and payments
  page('edit-card', 'EditCardPage', unbuilt, { access: 'member', back: '/payment-method' }),
  page('create-invoice', 'CreateInvoicePage', unbuilt, { access: 'open', form: true }),
  page('guest-invoice-detail', 'GuestInvoiceDetailPage', unbuilt, {
    access: 'open',
    needs: { ids: ['invoice_id'], else: '/create-invoice' },
  }),
  page('guest-invoice-history-detail', 'GuestInvoiceHistoryDetailPage', unbuilt, { access: 'open' }),
  page('guest-pay-invoice', 'GuestPayInvoicePage', unbuilt, { access: 'open', form: true }),
  page('invoice-detail', 'InvoiceDetailPage', unbuilt, {
    access: 'member',
    needs: { ids: ['invoice_id'], else: '/invoice-list' },
    restore: true,
  }),
  page('invoice-history-detail', 'InvoiceHistoryDetailPage', unbuilt, { access: 'member' }),
  page('invoice-list', 'InvoiceListPage', unbuilt, { access: 'member', bar: 'invoice', back: 'home', restore: true }),
  page('pay-invoice', 'PayInvoicePage', unbuilt, { access: 'member' }),
  page('payment-method', 'PaymentMethodPage', unbuilt, {
    access: 'member',
    bar: 'payment_method',
    back: 'home',
    restore: true,
  }),
  page('save-card', 'SaveCardPage', unbuilt, { access: 'member', back: '/payment-method' }),

  // Appointments and contact requests
  page('upcoming-appt', 'UpcomingApptPage', unbuilt, {
    access: 'member',
    bar: 'apptmenu',
    back: 'home',
    restore: true,
  }),
  page('schedule-new-step', 'ScheduleNewStepPage', unbuilt, { access: 'open', bar: 'schedulemenu', form: true }),
  page('history-appt', 'HistoryApptPage', unbuilt, { access: 'member', bar: 'apptmenu', back: 'home', restore: true }),
  page('appt-details', 'ApptDetailsPage', unbuilt, {
    access: 'member',
    bar: 'apptmenu',
    back: '/upcoming-appt',
    restore: true,
  }),
  page('contact-us-step1', 'ContactUsStep1Page', unbuilt, { access: 'open', form: true }),
  page('contact-us-step2', 'ContactUsStep2Page', unbuilt, { access: 'open', form: true }),
  page('contact-us-step2a', 'ContactUsStep2aPage', unbuilt, { access: 'open', form: true }),
  page('contact-us-step2b', 'ContactUsStep2bPage', unbuilt, { access: 'open', form: true }),
  page('contact-us-step3', 'ContactUsStep3Page', unbuilt, { access: 'open', form: true }),
  page('contact-us-step4', 'ContactUsStep4Page', unbuilt, { access: 'open', form: true }),
  page('contact-us-step5', 'ContactUsStep5Page', unbuilt, { access: 'open', form: true }),

  // Messages, chat and account
  page('profile', 'ProfilePage', unbuilt, { access: 'member', bar: 'profilemenu', back: 'home', restore: true }),
  page('trash-messages', 'TrashMessagesPage', unbuilt, {
    access: 'member',
    bar: 'msgmenu',
    back: 'home',
    restore: true,
  }),
  page('edit-profile', 'EditProfilePage', unbuilt, { access: 'member', back: '/profile', restore: true }),
  page('inbox-messages', 'InboxMessagesPage', unbuilt, {
    access: 'member',
    bar: 'msgmenu',
    back: 'home',
    restore: true,
  }),
  page('message-details', 'MessageDetailsPage', unbuilt, {
    access: 'member',
    bar: 'msgmenu',
    back: '/inbox-messages',
    needs: { ids: ['msg_id'], else: '/inbox-messages' },
    restore: true,
  }),
  page('communication-preferences', 'CommunicationPreferencesPage', unbuilt, {
    access: 'member',
    back: '/profile',
    restore: true,
  }),

  // Rebates and memberships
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

  // Referral codes, clubs and offers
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
  page('join-birthday-club', 'JoinBirthdayClubPage', unbuilt, { access: 'member', back: '/profile', restore: true }),
  page('join-text-club', 'JoinTextClubPage', unbuilt, { access: 'member', back: '/profile', restore: true }),
  page('no-code-assigned', 'NoCodeAssignedPage', unbuilt, { access: 'member', bar: 'referralmenu', back: 'home' }),
  page('not-shared-code', 'NotSharedCodePage', unbuilt, {
    access: 'member',
    bar: 'referralmenu',
    back: 'home',
    restore: true,
  }),
  page('referrals-details', 'ReferralsDetailsPage', unbuilt, { access: 'member', bar: 'referralmenu' }),

  // Maintenance, recalls and reminders
  page('single-maintenance-schedule-details', 'SingleMaintenanceScheduleDetailsPage', unbuilt, {
    access: 'member',
    needs: { ids: ['vehicle_profile_id', 'miles'], else: '/active-vehicles' },
    restore: true,
  }),
  page('single-recall-details', 'SingleRecallDetailsPage', unbuilt, {
    access: 'member',
    needs: { ids: ['vehicle_profile_id', 'recall_number', 'campaign_number'], else: '/active-vehicles' },
    restore: true,
  }),
  page('tire-rotation-reminder', 'TireRotationReminderPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('emission-reminder', 'EmissionReminderPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('maintenance-schedule-data', 'MaintenanceScheduleDataPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('maintenance-schedule-reminder', 'MaintenanceScheduleReminderPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('manage-vehicle-reminders', 'ManageVehicleRemindersPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('oil-change-reminder', 'OilChangeReminderPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('recall-alert-reminder', 'RecallAlertReminderPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('recalls', 'RecallsPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('registration-reminder', 'RegistrationReminderPage', unbuilt, { access: 'member', back: 'vehicle' }),

  // Vehicle setup and vehicle tour
  page('save-vehicle-profile-image-step', 'SaveVehicleProfileImageStepPage', unbuilt, { access: 'member' }),
  page('tire-rotation-reminder-tour-step', 'TireRotationReminderTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('save-mileage', 'SaveMileagePage', unbuilt, { access: 'member' }),
  page('save-mileage-tour-step', 'SaveMileageTourStepPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('save-vehicle-profile-image-tour-step', 'SaveVehicleProfileImageTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('save-vehicle-profile-manual-history-tour-step', 'SaveVehicleProfileManualHistoryTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('emission-reminder-tour-step', 'EmissionReminderTourStepPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('maintenance-schedule-reminder-tour-step', 'MaintenanceScheduleReminderTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('oil-change-reminder-tour-step', 'OilChangeReminderTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('recall-alert-reminder-tour-step', 'RecallAlertReminderTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('registration-reminder-tour-step', 'RegistrationReminderTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('connect-vprofile-to-vehicle-on-file-tour-step', 'ConnectVprofileToVehicleOnFileTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),

  // Sign-up continuation and profile tour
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

  // Shop content and reviews
  page('faq', 'FaqPage', unbuilt, { access: 'open', back: 'home' }),
  page('our-team', 'OurTeamPage', unbuilt, { access: 'open', back: 'home' }),
  page('our-services', 'OurServicesPage', unbuilt, { access: 'open', back: 'home' }),
  page('online-specials', 'OnlineSpecialsPage', unbuilt, { access: 'open', bar: 'specialmenu', back: 'home' }),
  page('review-form-step1', 'ReviewFormStep1Page', unbuilt, { access: 'open', form: true }),
  page('review-form-step2', 'ReviewFormStep2Page', unbuilt, { access: 'open', form: true }),
  page('review-form-step3', 'ReviewFormStep3Page', unbuilt, { access: 'open', form: true }),
  page('review-form-step4', 'ReviewFormStep4Page', unbuilt, { access: 'open', form: true }),
  page('review-form-step5', 'ReviewFormStep5Page', unbuilt, { access: 'open', form: true }),
  page('reviews', 'ReviewsPage', unbuilt, { access: 'open', bar: 'reviewmenu', back: 'home' }),
];

const by_path = new Map(page_table.map((row) => [`/${row.path}`, row]));

export function page_of(path: string): PageRow | undefined {
  return by_path.get(path);
}
