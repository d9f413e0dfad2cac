import type { RewardEarnResult, SavedCard } from '../core/server/records';

type Truth = boolean | number | string | null;
/** A text that the server has formatted. The app shows it unchanged. */
type Display = string;

type InvoiceStatus = 'open' | 'paid' | 'cancel';
export type ContactMethod = 'email' | 'text' | 'email_text';
export type PaymentMethodType = 'custom_card' | 'saved_card' | 'apple_pay' | 'google_pay' | 'pay_later';
type DeliveryStatus = 'delivered' | 'failed' | 'pending' | '';

export interface InvoiceListItem {
  id: string;
  invoice_id: string;
  status: InvoiceStatus;
  invoice_number: string;
  invoice_due_date_month: Display;
  invoice_due_date_day: Display;
  invoice_due_date_year: Display;
  is_invoice_overdue: Truth;
  invoice_list_amount_display: Display;
  invoice_due_amount_display_line: Display;
}

export interface InvoiceData {
  invoice_id: string;
  /** "" if the invoice belongs to no member. */
  subscriber_id: string;
  invoice_number: string;
  invoice_title: string;
  invoice_description: string;
  invoice_due_display: Display;
  invoice_status: InvoiceStatus;
  invoice_status_display: Display;
  is_invoice_overdue: Truth;
  invoice_total_display: Display;
  invoice_all_payment_amount: string;
  invoice_all_payment_amount_display: Display;
  invoice_all_refund_amount: string;
  invoice_all_refund_amount_display: Display;
  /** The amount that is still due. */
  invoice_remain_amount: string;
  invoice_remain_amount_display: Display;
  /** "" if the invoice has no document. */
  invoice_file: string;
  invoice_file_url: string;
  invoice_cs_name: string;
  invoice_cs_email: string;
  invoice_cs_phone: string;
  invoice_contact_method: ContactMethod | '';
}

export interface Attachment {
  url: string;
  /** The file extension, without a dot. */
  ext: string;
  is_image: Truth;
}

/** The kind of a log entry, on which its look depends. */
type LogFlags = Partial<
  Record<
    | 'is_icon'
    | 'is_edited_note'
    | 'is_invoice_payment_log'
    | 'is_invoice_refund_log'
    | 'is_customer_reply'
    | 'is_staff_reply'
    | 'is_red'
    | 'is_internal_note'
    | 'is_called'
    | 'is_emailed'
    | 'is_posted_on_facebook'
    | 'is_posted_on_twitter'
    | 'is_added_to_schedule'
    | 'is_appt_re_added'
    | 'is_appt_updated'
    | 'is_draft_appt'
    | 'is_draft_appt_updated'
    | 'is_appt_only_removed'
    | 'is_action_sent_by_email'
    | 'is_action_sent_by_sms'
    | 'is_deleted'
    | 'is_sent_push_without_device'
    | 'is_ios_push_sent'
    | 'is_android_push_sent',
    Truth
  >
>;

/** The card or wallet that a payment was made with. */
export interface PaidWith {
  /** "card" for a card. */
  payment_mode: string;
  payment_method_image: string;
  card_type_logo: string;
  card_brand_display: string;
  card_last4_digit: string;
}

/** An event in the history of an invoice. */
export interface InvoiceLogItem extends LogFlags, PaidWith {
  /** For a payment, its receipt's id. */
  log_id: string;
  invoice_id: string;
  /** An "invoice_payment" has a receipt. */
  history_type: string;
  avatar_image: string;
  /** Markup. */
  log_history_name: string;
  note: string;
  email_attachment: Attachment[];
  staff_name: string;
  log_history_date_time: Display;
  email_status: DeliveryStatus;
  sms_status: DeliveryStatus;
}

/** One payment, with its refund. */
export interface InvoicePaymentData extends PaidWith {
  invoice_number: string;
  status_display: Display;
  amount_display: Display;
  payment_mode_display: Display;
  payment_date_display: Display;
  transcation_id: string;
  type: string;
  is_refunded: '1' | '0';
  refund_log_history_data: InvoiceLogItem | '';
}

/** Where the receipt goes. */
interface Receipt {
  contact_method: ContactMethod;
  email: string;
  invoice_phone: string;
}

export interface InvoicePayment extends Receipt {
  invoice_id: string;
  amount: string;
  saved_card_id: string;
  name: string;
  old_email: string;
  old_phone: string;
  payment_method_type: PaymentMethodType;
  stripe_payment_method_id: string;
  stripe_payment_intent_id: string;
  stripe_apple_pay_token: '';
  stripe_google_pay_token: '';
  need_to_save_card: boolean;
}

export interface NumberedPayment extends Receipt {
  invoice_number: string;
  amount: string;
  saved_card_id: string;
  card_on_name: string;
  payment_method_type: PaymentMethodType;
  stripe_payment_method_id: string;
  stripe_payment_intent_id: string;
  stripe_apple_pay_token: '';
  stripe_google_pay_token: '';
  need_to_save_card: boolean;
}

/** The provider's page, or the reason why it can't be opened. */
interface HostedCheckout {
  _hosted_page_url: string;
  payment_gateway_error_msg: string;
}

declare module '../core/server/records' {
  interface ShopInfo {
    is_apple_google_pay_on?: Truth;
    is_buy_now_pay_later_on?: Truth;
    /** The providers of instalments. */
    is_klarna_on?: Truth;
    is_affirm_on?: Truth;
    /** The reason why the shop can't take payments. */
    payment_integration_error_msg?: string;
    /** HTML, encoded as a form value. */
    sales_refund_policy?: string;
    /** The expiry years that the app offers for a card. */
    year_list_for_card_entry?: string[];
    /** Colours of the card service's fields, in light and dark mode. */
    linkcolor?: string;
    field_background_color?: string;
    field_placeholder_color?: string;
    dark_mode_text_color?: string;
    dark_mode_field_color?: string;
    dark_mode_field_placeholder_color?: string;
  }
}

declare module '../core/server/actions' {
  interface Actions {
    get_invoice_list: {
      send: { invoice_list_status: 'open' | 'paid' | 'all'; page?: number; is_background_load?: boolean };
      reply: { invoice_list_data: InvoiceListItem[]; is_more_invoice: boolean; next_page: string };
    };
    /** With the key from a mailed link, anybody can load the invoice. */
    get_invoice_details: {
      send: { invoice_id: string } | { invoice_secret_key: string };
      reply: { invoice_data: InvoiceData };
    };
    get_single_invoice_log_history: {
      send: { invoice_id: string };
      reply: { log_history_list_data: InvoiceLogItem[] };
    };
    get_invoice_payment_details: {
      send: { invoice_id: string; log_id: string };
      reply: { invoice_payment_data: InvoicePaymentData };
    };
    /** `pid` is the payment's log entry. */
    download_invoice_payment_receipt: { send: { invoice_id: string; pid: string }; reply: { pdf_url: string } };

    get_save_card_setup_intent: {
      send: { is_one_type_use: '0' };
      reply: { card_setup_intent?: { client_secret: string } };
    };
    save_subscriber_card_on_file: {
      send: { stripe_payment_method_id: string; name_on_card: string; set_as_primary: boolean; zip: string };
      reply: Partial<RewardEarnResult> & { saved_card_id: string; card_data: SavedCard };
    };
    get_payment_method_list: { send: object; reply: { card_list_data: SavedCard[] } };
    mark_default_saved_card: { send: { card_saved_row_id: string }; reply: unknown };
    remove_saved_card: { send: { card_saved_row_id: string }; reply: unknown };
    get_subscriber_card_details: { send: { card_id: string }; reply: { single_card_data: SavedCard } };
    edit_subscriber_card: {
      send: Pick<SavedCard, 'name_on_card' | 'card_exp_month' | 'card_exp_year' | 'zip'> & {
        card_id: string;
        set_as_primary: boolean;
      };
      reply: unknown;
    };

    /** Status "invoice_paid_cancel": the invoice has been paid or cancelled. */
    pay_invoice_by_subscriber: { send: InvoicePayment; reply: { log_id: string } };
    guest_pay_invoice_member_panel: { send: InvoicePayment; reply: { log_id: string } };
    create_invoice_checkout_session: {
      send: Omit<
        InvoicePayment,
        'saved_card_id' | `stripe_${'apple' | 'google'}_pay_token` | 'need_to_save_card' | 'stripe_payment_intent_id'
      > & { invoice_number: string };
      reply: HostedCheckout;
    };
    /** `invoice_id` comes with the status "invoice_number_exists". */
    check_invoice_number: { send: { invoice_number: string }; reply: { invoice_id: string } };
    create_invoice_member_panel: { send: NumberedPayment; reply: { invoice_id: string } };
    create_draft_invoice_and_checkout_session: {
      send: Pick<
        NumberedPayment,
        'amount' | 'invoice_number' | 'card_on_name' | 'stripe_payment_method_id' | keyof Receipt
      >;
      reply: HostedCheckout & { invoice_id: string };
    };
    verify_invoice_lookup: {
      send: {
        invoice_id: string;
        verify_by: 'last_name' | 'email' | 'phone';
        verify_last_name: string;
        verify_email: string;
        verify_phone: string;
      };
      reply: { invoice_id: string; invoice_pay_url: string };
    };
  }
}
