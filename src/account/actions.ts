import type { DeviceFields } from '../core/server/actions';
import type { Flag } from '../core/server/records';

type ByEmail = 'email' | '';

/** What the shop may write to the member about, and how. */
export interface PreferenceData {
  specials: '1';
  specials_sms: Flag;
  car_care_tips: ByEmail;
  enewsletter: ByEmail;
  reward_alert: ByEmail;
  reward_alert_sms: Flag;
  service_alert: ByEmail;
  service_alert_sms: Flag;
  /** The member's record has it as `appt_reminders`. */
  appt_reminders_email: Flag;
  appt_reminders_sms: Flag;
}

export interface ProfileData {
  first_name: string;
  last_name: string;
  email: string;
  /** Both empty: the password doesn't change. */
  password: string;
  password2: string;
  /** Ends the sessions on other devices; only with a new password. */
  auto_logout?: '1' | '0';
  new_phone: string;
}

interface Change {
  send: object;
  reply: unknown;
}

declare module '../core/server/actions' {
  interface Actions {
    bithday_club_opt_out: Change;
    text_club_opt_out: Change;
    /** "already_verified": the member has accepted the invitation meanwhile, so there is none to cancel. */
    cancel_text_opt_in_invite: Change;

    /** The status is "valid" or "invalid_format". */
    check_phone_format: { kind: 'own_ids'; send: { phone: string }; reply: unknown };
    save_profile_data: {
      kind: 'own_ids';
      send: { profile_data: ProfileData & { subscriber_id: string } };
      reply: { token: string };
    };
    send_update_email_verification_token: {
      kind: 'keeps_session';
      send: { update_email_data: { email: string } & DeviceFields };
      reply: unknown;
    };
    update_email: {
      kind: 'keeps_session';
      send: { update_email_data: { email: string; token: string } & DeviceFields };
      reply: unknown;
    };
    save_preference: {
      kind: 'own_ids';
      send: { preference_data: PreferenceData & { subscriber_id: string } & DeviceFields };
      reply: unknown;
    };

    /** Deletes all personal data. */
    remove_account: Change;
    /** Ends the subscription. */
    cancel_account: Change;
  }
}
