import { inject, Service } from '@angular/core';

import { Addresses } from '../../core/pages/addresses';
import { ApiService, is_refusal } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { on_phone } from '../../core/device/platform';
import { ScheduleState } from '../../core/drafts';
import { inject_later } from '../../core/inject-later';
import { reload_what_is_shown } from '../../core/cache/cache';
import { Pages } from '../../core/pages/pages';
import type { SessionReply } from '../../core/server/records';
import { account_blocked, SessionService } from '../../core/member/session';
import { UiService } from '../../core/popups/ui';
import { RememberedUser, SignInChoices } from './remembered-user';
import { Greeting, Welcome } from './welcome';

/** A session without the member's data, which the next refresh loads. */
export interface NewSession {
  token: string;
  subscriber_id: string;
  fname?: string;
  lname?: string;
}

/** `here`: the page that sent the request is still on screen. */
type Started = (SessionReply | NewSession) & { here?: boolean };

interface SignInRules {
  login_source?: 'normal' | 'social';
  /** The member's choices for this device. Without them the device keeps its own. */
  choices?: (common: CommonService) => SignInChoices;
  /** Opens the page that the guest had requested, if any. */
  opens_requested_page?: true;
}

const chosen_at_signup = (common: CommonService): SignInChoices => common.signupData;

const sign_in_methods = {
  email: { login_source: 'normal', opens_requested_page: true },
  touch_id: {},
  social: { login_source: 'social' },
  password_reset: { login_source: 'normal', choices: () => ({ is_remember_me: false, is_touch_id: false }) },
  signup: { login_source: 'normal', choices: chosen_at_signup },
  pending_signup: { choices: chosen_at_signup },
  mailed_link: { login_source: 'normal' },
} satisfies Record<string, SignInRules>;

export type SignInMethod = keyof typeof sign_in_methods;

/** Starts every session, however the member has signed in. */
@Service()
export class SessionStart {
  private readonly addresses = inject(Addresses);
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly push = inject_later(async () => (await import('../../core/member/push')).PushService);
  private readonly remembered = inject(RememberedUser);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);
  private readonly welcome = inject(Welcome);

  async start(method: SignInMethod, reply: Started, greeting?: Greeting): Promise<void> {
    const { common, session } = this;
    const { login_source, choices, opens_requested_page }: SignInRules = sign_in_methods[method];
    const address = common.redirect_private_page_data;
    common.redirect_private_page_data = '';
    common.loginform_email = '';

    // Not awaited: the keychain may be slow.
    this.remembered.save_sign_in(reply, choices?.(common) ?? common);
    if ('subscriber_data' in reply) {
      session.adopt(reply, login_source);
    } else {
      session.adopt_token(reply.token, reply.subscriber_id, login_source);
      common.first_name = reply.fname ?? '';
      common.last_name = reply.lname ?? '';
    }

    if (on_phone) void this.follow_push_settings();
    if (reply.here === false && this.addresses.has_page) {
      this.stay_on_page();
      return;
    }
    if ('subscriber_data' in reply) common.scheduleData = new ScheduleState();
    if (greeting) await this.welcome.greet(greeting);
    else if (opens_requested_page && address) await this.addresses.open(address);
    else await this.pages.go('/member-home');
  }

  /** The guest has left the sign-in for another page. It keeps their entries, and reloads its data for the member. */
  private stay_on_page(): void {
    this.pages.sign_ins_here.update((count) => count + 1);
    reload_what_is_shown();
    void this.session.get_logged_in_user_data();
  }

  /** Turns the account's switch for push messages off if the phone doesn't allow them. */
  private async follow_push_settings(): Promise<void> {
    const push = await this.push();
    await this.session.refreshed;
    await push.follow_device({ quiet: true });
  }

  /**
   * Starts a session from the keychain or a mail. It replaces the current one only after the server has accepted it.
   * Returns the server's status, or "declined" if another member is signed in and wants to stay.
   */
  async resume(method: SignInMethod, session: NewSession, greeting?: Greeting): Promise<string> {
    const options = { as: session, overlay: true, handles: 'refusals' } as const;
    const reply = await this.api.ask('auto_login', null, options);
    const { signed_in, subscriber_id } = this.common;
    const replaces = reply.ok && signed_in && subscriber_id !== reply.subscriber_id;
    if (replaces && !(await this.may_replace(reply))) return 'declined';
    // With another member, leave the page: it shows the previous member's data.
    if (reply.ok) await this.start(method, { ...reply, here: reply.here || replaces }, greeting);
    else if (reply.status === 'member_not_found') this.ui.show_error(reply.message);
    else if (is_refusal(reply)) this.ui.show_error(account_blocked);
    return reply.status;
  }

  /** The person who opens a mail's link may not be the member it was sent to. */
  private async may_replace({ fname, lname, subscriber_data }: SessionReply): Promise<boolean> {
    const { common } = this;
    await this.addresses.ensure_page();
    const current = name_of(common.first_name, common.last_name, common.subscriber_data?.email);
    const next = name_of(fname, lname, subscriber_data?.email);
    const lines = [`You are signed in as ${current}. This link is for ${next}.`, `Do you want to continue as ${next}?`];
    return !!(await this.ui.confirm({ lines }, 'Yes', `No, stay ${current}`));
  }
}

function name_of(first_name: string, last_name: string, email = ''): string {
  return [first_name, last_name].join(' ').trim() || email;
}
