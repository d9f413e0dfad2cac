import type { DialogEvent } from '../core/events';
import type { Layout } from '../core/sheets';

export interface DialogRow {
  event: DialogEvent;
  name: string;
  load: () => Promise<object>;
  layout?: Layout;
}

function dialog(event: DialogEvent, name: string, load: DialogRow['load'], layout?: Layout): DialogRow {
  return { event, name, load, ...(layout && { layout }) };
}

/** Stands in for a dialog that isn't built yet. */
const unbuilt = () => import('./unbuilt/unbuilt.dialog');

/** The dialogs that any screen opens by an event. The event's data are the dialog's inputs. */
export const dialog_table: readonly DialogRow[] = [
  dialog('OPEN_MODEL:appQuestion', 'AppQuestionPage', unbuilt),
  dialog('OPEN_MODEL:openShopInfo', 'OpenshopInfoPage', unbuilt, 'popover'),
  dialog('OPEN_MODEL:privacyPolicy', 'PrivacyPolicyPage', unbuilt, 'fixed'),
  dialog('OPEN_MODEL:termsService', 'TermsServicePage', unbuilt, 'fixed'),
  dialog('OPEN_MODEL:quickInfo', 'QuickinfoPage', unbuilt),
  dialog('OPEN_MODEL:how_birthday_club_Work', 'HowBirthdayClubWorkPage', unbuilt),
  dialog('OPEN_MODEL:how_text_club_Work', 'HowTextClubWorkPage', unbuilt),
  dialog('OPEN_MODEL:how_referrals_works', 'HowReferralsWorksPage', unbuilt),
  dialog('OPEN_MODEL:howReviewWork', 'HowReviewWorksPage', unbuilt),
  dialog('OPEN_MODEL:show_vin_questions', 'VinQuestionsPage', unbuilt),
  dialog('OPEN_MODEL:reward_terms_conditions', 'RewardTermsConditionsPage', unbuilt),
  dialog('OPEN_MODEL:rebate_terms', 'RebateTermsPage', unbuilt),
  dialog('OPEN_MODEL:membership_terms', 'MembershipTermsPage', unbuilt),
  dialog('OPEN_MODEL:signup_terms', 'SignupTermsPage', unbuilt),
  dialog('OPEN_MODEL:birthday_terms', 'BirthdayTermsPage', unbuilt),
  dialog('OPEN_MODEL:facebook_terms', 'FacebookTermsPage', unbuilt),
  dialog('OPEN_MODEL:referralreward_terms', 'ReferralRewardTermsPage', unbuilt),
  dialog('OPEN_MODEL:review_terms', 'ReviewTermsPage', unbuilt),
  dialog('OPEN_MODEL:faqs', 'FaqsPage', unbuilt),
  dialog('OPEN_MODEL:open_call_text_request_modal', 'CallTextRequestPage', unbuilt),
  dialog('OPEN_MODEL:getdirections', 'GetDirectionsPage', unbuilt, 'full'),
  dialog('OPEN_MODEL:location_setting', 'LocationSettingPage', unbuilt),
  dialog('OPEN_MODEL:store_info', 'StoreInfoPage', unbuilt),
  dialog('OPEN_MODEL:shop_hours', 'HoursPage', unbuilt),
  dialog('OPEN_MODEL:choose_drop_off_location', 'ChooseDropOffLocationPage', unbuilt),
  dialog('OPEN_MODEL:check_out', 'CheckOutVehiclePage', () => import('../rewards/check-out.dialog')),
  dialog('OPEN_MODEL:print_coupon', 'PrintCouponPage', () => import('../core/popups/print-coupon.dialog')),
  dialog('OPEN_MODEL:live_chat', 'ChatDetailPage', unbuilt, 'full'),
  dialog('OPEN_MODEL:external_page', 'ViewExternalUrlPage', () => import('../core/external-page/external-page')),
  dialog('OPEN_MODEL:app_update', 'UrgentAppUpdatesPage', unbuilt, 'lasting'),
];
