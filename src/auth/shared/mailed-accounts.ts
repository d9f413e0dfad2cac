/*
 * Turns a link from a mail into a session, or sees to it that the app still has a page to show. A
 * verified link already brings a session, which `resume` checks with the server; an activation
 * link must first be exchanged for one, which goes to `start`.
 */
import { inject, Service } from '@angular/core';

import { Addresses } from '../../core/pages/addresses';
import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import type { AppEvents } from '../../core/events';
import { Pages } from '../../core/pages/pages';
import { SessionStart } from './session-start';

/** Signs in new members who have followed the link in their mail. */
@Service()
export class MailedAccounts {
  private readonly addresses = inject(Addresses);
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly session_start = inject(SessionStart);

  /** The server has already verified the account; the link brought its session. */
  async sign_in_verified(session: AppEvents['email_verified']): Promise<void> {
    const status = await this.session_start.resume('mailed_link', session, { after: 'signup' });
    // `resume` opens a page only on success, so after a refusal or 'declined' this has to provide
    // one.
    if (status !== 'success') await this.addresses.ensure_page();
  }

  /**
   * A member who is already signed in keeps their session, and the link's token isn't sent.
   */
  async activate({ email, token, subscriber_id }: AppEvents['activate_account']): Promise<void> {
    if (this.common.signed_in) {
      await this.pages.go('/profile');
      return;
    }
    const account = { email, verification_token: token, subscriber_id };
    const options = { overlay: true };
    const reply = await this.api.ask('activate_account_by_email', account, options);
    if (reply.ok) {
      const connected = !!reply.is_subscriber_connected_with_ostres;
      await this.session_start.start('mailed_link', reply, { after: 'activation', connected });
      return;
    }
    // The sign-in page reads this when it is created and fills in the address.
    if (reply.email) this.common.loginform_email = reply.email;
    await this.addresses.ensure_page();
  }
}
