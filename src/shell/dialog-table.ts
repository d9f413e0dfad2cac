/*
 * Lists which code renders each dialog event, under which name and with which layout, so that
 * opening a dialog is a lookup and not a branch. Two small functions build the rows: one for a
 * file that exports a component per dialog, the other for a file whose default component serves
 * several dialogs. Dialogs.open finds a row by its event, checks its conditions and only then
 * calls its load function, so the table itself fetches no dialog code.
 */
import type { DialogEvent } from '../core/events';
import type { Layout } from '../core/popups/sheets';

/**
 * A row is found by its event, so two rows with the same event would leave the second one
 * unreachable.
 */
export interface DialogRow {
  event: DialogEvent;
  /**
   * Without shared this has to be the exact name of the file's exported component, because
   * component_of looks it up in the loaded module. With shared it is passed to the default
   * component as its dialog input instead.
   */
  name: string;
  /**
   * A function and not a promise: a promise here would start all the downloads as soon as the
   * table is evaluated.
   */
  load: () => Promise<object>;
  layout?: Layout;
  /** The file's default component renders several dialogs, and gets the dialog's name. */
  shared?: true;
  /** The dialog only opens with this input. */
  needs?: string;
  /** A guest can't open it. */
  for_members?: true;
}

/**
 * The last two parameters may be left out, and their keys are then present but undefined, which
 * Dialogs.open treats like a missing key. As needs comes after layout, a row with a required input
 * has to state its layout too, as the membership terms do with 'sheet'.
 */
function dialog(event: DialogEvent, name: string, load: DialogRow['load'], layout?: Layout, needs?: string): DialogRow {
  return { event, name, load, layout, needs };
}

function shared(event: DialogEvent, name: string, load: DialogRow['load'], layout?: Layout): DialogRow {
  return { ...dialog(event, name, load, layout), shared: true };
}

/**
 * These loaders have names because several rows use the same file. For example,
 * 'OPEN_MODEL:quickInfo' loads the explainer's default component and gives it the dialog name
 * 'QuickinfoPage'.
 */
const explainer = () => import('../dialogs/explainer.dialog');
const legal_text = () => import('../dialogs/legal-text.dialog');
const offer_terms = () => import('../dialogs/offer-terms.dialog');
const program_terms = () => import('../dialogs/program-terms.dialog');

/** The dialogs that any screen can open by an event. The event's data are the dialog's inputs. */
export const dialog_table: readonly DialogRow[] = [
  shared('OPEN_MODEL:appQuestion', 'AppQuestionPage', explainer),
  dialog('OPEN_MODEL:openShopInfo', 'OpenshopInfoPage', () => import('../dialogs/openshop-info.dialog'), 'popover'),
  shared('OPEN_MODEL:privacyPolicy', 'PrivacyPolicyPage', legal_text, 'fixed'),
  shared('OPEN_MODEL:termsService', 'TermsServicePage', legal_text, 'fixed'),
  shared('OPEN_MODEL:quickInfo', 'QuickinfoPage', explainer),
  shared('OPEN_MODEL:how_birthday_club_Work', 'HowBirthdayClubWorkPage', explainer),
  shared('OPEN_MODEL:how_text_club_Work', 'HowTextClubWorkPage', explainer),
  shared('OPEN_MODEL:how_reward_work', 'HowRewardWorkPage', explainer),
  shared('OPEN_MODEL:how_referrals_works', 'HowReferralsWorksPage', explainer),
  shared('OPEN_MODEL:howReviewWork', 'HowReviewWorksPage', explainer),
  shared('OPEN_MODEL:show_vin_questions', 'VinQuestionsPage', explainer),
  shared('OPEN_MODEL:reward_terms_conditions', 'RewardTermsConditionsPage', program_terms),
  shared('OPEN_MODEL:rebate_terms', 'RebateTermsPage', program_terms),
  dialog(
    'OPEN_MODEL:membership_terms',
    'MembershipTermsPage',
    () => import('../dialogs/membership-terms.dialog'),
    'sheet',
    'membership_id',
  ),
  shared('OPEN_MODEL:signup_terms', 'SignupTermsPage', offer_terms),
  shared('OPEN_MODEL:birthday_terms', 'BirthdayTermsPage', offer_terms),
  shared('OPEN_MODEL:facebook_terms', 'FacebookTermsPage', offer_terms),
  shared('OPEN_MODEL:referralreward_terms', 'ReferralRewardTermsPage', offer_terms),
  shared('OPEN_MODEL:review_terms', 'ReviewTermsPage', offer_terms),
  dialog('OPEN_MODEL:faqs', 'FaqsPage', () => import('../dialogs/faqs.dialog')),
  dialog(
    'OPEN_MODEL:open_call_text_request_modal',
    'CallTextRequestPage',
    () => import('../dialogs/call-text-request.dialog'),
  ),
  dialog('OPEN_MODEL:getdirections', 'GetDirectionsPage', () => import('../dialogs/get-directions.dialog'), 'full'),
  dialog('OPEN_MODEL:location_setting', 'LocationSettingPage', () => import('../dialogs/location-setting.dialog')),
  dialog('OPEN_MODEL:store_info', 'StoreInfoPage', () => import('../dialogs/store-info.dialog')),
  dialog('OPEN_MODEL:shop_hours', 'HoursPage', () => import('../dialogs/hours.dialog')),
  dialog(
    'OPEN_MODEL:choose_drop_off_location',
    'ChooseDropOffLocationPage',
    () => import('../dialogs/choose-drop-off-location.dialog'),
  ),
  {
    ...dialog('OPEN_MODEL:check_out', 'CheckOutVehiclePage', () => import('../coupons/check-out.dialog')),
    for_members: true,
  },
  {
    event: 'OPEN_MODEL:vehicle_voucher',
    name: 'VehicleVoucherCodeStepsPage',
    // Both conditions apply to this row: a guest, or an event whose voucher_code is missing or
    // empty, makes Dialogs.open return before this import starts.
    load: () => import('../coupons/vehicle-voucher.dialog'),
    layout: 'fixed',
    needs: 'voucher_code',
    for_members: true,
  },
  dialog('OPEN_MODEL:print_coupon', 'PrintCouponPage', () => import('../coupons/print-coupon.dialog')),
  {
    ...dialog('OPEN_MODEL:live_chat', 'ChatDetailPage', () => import('../messages/chat/chat-detail.dialog'), 'full'),
    for_members: true,
  },
  dialog('OPEN_MODEL:external_page', 'ViewExternalUrlPage', () => import('../core/popups/external-page/external-page')),
  dialog(
    'OPEN_MODEL:app_update',
    'UrgentAppUpdatesPage',
    () => import('../dialogs/urgent-app-updates.dialog'),
    'lasting',
  ),
];
