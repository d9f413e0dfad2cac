import type { DeviceFields } from '../core/server/actions';
import type { SignupState } from '../core/drafts';
import type { SessionReply } from '../core/server/records';
import type { Identity } from '../core/device/identity';

/** Every action of the sign-up sends the whole draft. */
type SignupRecord = Pick<SignupState, keyof SignupState> & DeviceFields;

/** "email" when the server has sent a mail with a link, else it has texted a code. */
interface VerificationSent {
  token: string;
  type: 'email' | 'sms';
}

/** The session of an account that has just become active. */
interface ActiveAccount {
  token: string;
  subscriber_id: string;
  fname: string;
  lname: string;
  is_subscriber_connected_with_ostres?: boolean | '';
}

declare module '../core/server/actions' {
  interface Actions {
    /** With the status "pending" or "unsubscribe" the reply names the account's owner. */
    login: {
      kind: 'open';
      send: { login_data: { email: string; password: string } & DeviceFields };
      reply: SessionReply;
    };
    checkCreateAccountSocialLogin: {
      kind: 'open';
      send: { login_signup_data: Identity & DeviceFields };
      reply: SessionReply & { is_signup_case: boolean };
    };

    check_email_exists: { kind: 'open'; send: { signUpData: SignupRecord }; reply: unknown };
    save_registration_data: {
      kind: 'open';
      send: { sign_up_data: SignupRecord };
      reply: VerificationSent & { subscriber_id: string };
    };
    resend_verification: { kind: 'open'; send: { sign_up_data: SignupRecord }; reply: VerificationSent };
    check_user_verified: { kind: 'open'; send: { sign_up_data: SignupRecord }; reply: ActiveAccount };
    verify_sms_code: { kind: 'open'; send: { sign_up_data: SignupRecord }; reply: ActiveAccount };
    activate_account_by_email: {
      kind: 'open';
      send: { email: string; verification_token: string; subscriber_id: string };
      reply: ActiveAccount;
    };

    /** With the status "pending" or "unsubscribe" the reply names the account's owner. */
    forget_password_request: {
      kind: 'open';
      send: { forget_pass_data: { email: string } & DeviceFields };
      reply: { email: string; fname: string; lname: string };
    };
    forget_password_confirm: {
      kind: 'open';
      send: { forget_pass_data: { email: string; token: string } & DeviceFields };
      reply: unknown;
    };
    forget_password_complete: {
      kind: 'open';
      send: { forget_pass_data: { email: string; token: string; password: string; password2: string } & DeviceFields };
      reply: unknown;
    };
  }
}
