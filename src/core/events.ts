import { Service } from '@angular/core';

import type { CodesAskedFrom } from './drafts';

interface DropOff {
  drop_off_location_id?: string;
}

/** The shop's loyalty programs. */
export const program_names = ['rewards', 'referrals', 'rebate', 'membership'] as const;
export type ProgramName = (typeof program_names)[number];

/** The shell opens the page of the program that suits the member. For "instant" it doesn't ask the server first. */
type GateEvent = `go_to_${ProgramName}_page${'' | '_instant'}`;

export interface GateRequest {
  need_to_set_top_back_url?: boolean;
  /** "list" opens the program's history; "enroll_action" the last step of the membership enrolment. */
  redirect_to?: string;
  /** A gift code of the referral program, to be shown at once. */
  voucher_code_id?: string;
  /** The dialog with which the program's page opens. */
  program_dialog?: ProgramDialog | 'perks' | undefined;
}

/** A page that sends a member to the contact form for gift codes passes its own name. */
interface ContactRequest extends Partial<Record<CodesAskedFrom, boolean>> {
  type?: 'question' | 'quote';
}

export type MenuName = 'publicMenu' | 'privateMenu';

export type ProgramDialog = 'terms' | 'how_it_works';

/** The dialogs that any screen can open. */
interface DialogEvents {
  'OPEN_MODEL:appQuestion': void;
  'OPEN_MODEL:openShopInfo': void;
  'OPEN_MODEL:privacyPolicy': void;
  'OPEN_MODEL:termsService': void;
  'OPEN_MODEL:quickInfo': void;
  'OPEN_MODEL:how_birthday_club_Work': void;
  'OPEN_MODEL:how_text_club_Work': void;
  'OPEN_MODEL:how_reward_work': void;
  'OPEN_MODEL:how_referrals_works': void;
  'OPEN_MODEL:howReviewWork': void;
  'OPEN_MODEL:show_vin_questions': void;
  'OPEN_MODEL:reward_terms_conditions': { type?: ProgramDialog };
  'OPEN_MODEL:open_call_text_request_modal': DropOff & { type: 'call_me_back' | 'text_me_back' | 'text_me_address' };
  'OPEN_MODEL:getdirections': DropOff;
  'OPEN_MODEL:signup_terms': void;
  'OPEN_MODEL:birthday_terms': void;
  'OPEN_MODEL:facebook_terms': void;
  'OPEN_MODEL:referralreward_terms': void;
  'OPEN_MODEL:review_terms': void;
  'OPEN_MODEL:faqs': void;
  'OPEN_MODEL:location_setting': void;
  'OPEN_MODEL:store_info': void;
  'OPEN_MODEL:shop_hours': {
    selected_drop_off_location_id?: string;
    service_hour_title?: string;
    /** The customer is requesting an appointment at this place, so the dialog offers no other one. */
    is_appt_page_case?: boolean;
  };
  'OPEN_MODEL:choose_drop_off_location': void;
  'OPEN_MODEL:check_out': void;
  /** A code that counts for one of the member's vehicles only. */
  'OPEN_MODEL:vehicle_voucher': { voucher_code: string; deal_title?: string; affiliate_image_url?: string };
  'OPEN_MODEL:app_update': { is_app_optional_update: boolean; is_app_forcefully_update: boolean };
  'OPEN_MODEL:live_chat': { chat_id: string };
  /** A page of the shop's web site, or its booking page. */
  'OPEN_MODEL:external_page': { url: string };
  /** Without a type the coupon can be printed; "detail" only shows it. */
  'OPEN_MODEL:print_coupon': { coupon_id: string; type?: 'detail'; case_type?: 'membership' };
  'OPEN_MODEL:rebate_terms': { type?: ProgramDialog };
  'OPEN_MODEL:membership_terms': { type?: 'perks' | 'coupons' | ProgramDialog; membership_id?: string };
}
export type DialogEvent = keyof DialogEvents;

/** The events by which one part of the app asks another for something without importing it. */
export interface AppEvents extends DialogEvents, Record<GateEvent, GateRequest> {
  on_logout: { message?: string };
  /** Subscribers remove what they have of the member: connections, notifications. */
  session_ended: void;
  CHECK_PRIVATE_PAGE_TOKENDATA: void;
  check_already_login_on_guest: void;

  clear_signup_data: void;
  clear_contact_us_data: void;
  clear_schedule_data: void;
  clear_review_form_data: void;
  clear_add_vehicle_data: void;

  get_subs_cust_all_unread_count_and_read_latest_msg: { log_id: string; sms_record_id: string };
  'Refresh:get_main_api_data': void;

  OPEN_SCHEDULE_STEPS: void;
  OPEN_CONTACT_US_STEPS: ContactRequest;

  /** Opens one of the side menus. */
  open_menu: MenuName;
  phonecallTab: void;
  open_call_options: void;
  gotoDirections: DropOff;
  parse_deeplink_using_api: { url: string; from_page: string };
  /** Opens the member's live chat, or the page on which they can join it. */
  open_chat: void;
  /** The same after a link from outside. The member may have joined since, so the app asks the server first. */
  find_chat: void;
  /** The customer has chosen another of the shop's stores. */
  store_chosen: void;
  /** A mailed link activates an account. */
  activate_account: { email: string; token: string; subscriber_id: string };
  /** A mailed link has verified an account and brings its session. */
  email_verified: { token: string; subscriber_id: string };
}

type Handler<K extends keyof AppEvents> = (data: AppEvents[K]) => void;

@Service()
export class EventsService {
  /** Opens the dialog of an event. The shell sets it, so that the list of dialogs isn't part of the start. */
  open_dialog?: <E extends DialogEvent>(event: E, data: AppEvents[E]) => void;

  private readonly channels = new Map<keyof AppEvents, Set<Handler<never>>>();

  /** Returns a function that ends this subscription. */
  subscribe<K extends keyof AppEvents>(name: K, handler: Handler<K>): () => void {
    const channel = this.channels.get(name) ?? new Set();
    this.channels.set(name, channel.add(handler));
    return () => channel.delete(handler);
  }

  /** Calls each subscriber before it returns. Without a subscriber the event is lost. */
  publish<K extends keyof AppEvents>(name: K, ...[data]: AppEvents[K] extends void ? [] : [AppEvents[K]]): void {
    if (name.startsWith('OPEN_MODEL:')) this.open_dialog?.(name as DialogEvent, data as AppEvents[DialogEvent]);
    for (const handler of [...(this.channels.get(name) ?? [])]) (handler as Handler<K>)(data!);
  }
}
