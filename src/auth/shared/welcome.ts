import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import type { Address } from '../../core/pages/page-row';
import { Pages } from '../../core/pages/pages';
import { SessionService } from '../../core/member/session';
import { Sheets } from '../../core/popups/sheets';
import { UiService } from '../../core/popups/ui';
import { welcome } from '../../core/text/text';
import { RecordSearch } from '../../signup_steps/shared/record-search';
import { next_signup_step, OfferedSteps } from '../../signup_steps/shared/signup-order';

const first_steps: OfferedSteps['only'] = ['/signupo', '/signupi', '/signupj'];

/** The steps that a new member is offered, by how the account became active. */
const offered = {
  signup: {},
  social: { unchecked: true },
  activation: { only: first_steps, unchecked: true },
  resumed: { only: first_steps },
} satisfies Record<string, OfferedSteps>;

export interface Greeting {
  after: keyof typeof offered;
  /** Whether the account is linked to the shop's customer record. Without it, `customer_id` tells. */
  connected?: boolean | undefined;
  /** The server's message to a member who has resumed an earlier sign-up. */
  message?: string;
}

/** Greets a new member on the home page, and offers the steps that follow the sign-up. */
@Service()
export class Welcome {
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly record_search = inject(RecordSearch);
  private readonly session = inject(SessionService);
  private readonly sheets = inject(Sheets);
  private readonly ui = inject(UiService);

  async greet({ after, connected, message }: Greeting): Promise<void> {
    const { common } = this;
    await this.pages.go('/member-home');
    // After a sign-up only the member's name is known. Greet them even if loading the rest fails.
    if (!common.subscriber_data && (await this.session.refreshed) === 'ended') return;
    // If the member has started something else meanwhile, the greeting would interrupt it.
    await this.pages.arrived();
    if (common.current_page_url !== '/member-home' || this.sheets.any_open) return;

    const next = () => next_signup_step(common, offered[after]);
    if (message !== undefined) await this.greet_again(message, next);
    else await this.greet_first(connected ?? !!common.customer_id, next);
  }

  private async greet_first(connected: boolean, next: () => Address): Promise<void> {
    const can_connect = this.common.shop_info.billing_package_datasync_status === '1' && !connected;
    const to_record = can_connect ? ' and connect to your customer record on file' : '';
    const paragraph = `Let's get you off to a great start${to_record} so you can start getting our amazing rewards and perks.`;
    const yes = await this.ui.confirm(
      { title: welcome(this.common.first_name), lines: ['Your new account is active', paragraph], stay: true },
      "Yes, let's do it",
      'Maybe later',
    );
    if (yes === undefined) return;
    if (yes && can_connect) await this.record_search.open({ opened_from: 'signup' });
    else if (yes || can_connect) await this.pages.go(next());
  }

  private async greet_again(markup: string, next: () => Address): Promise<void> {
    const title = `${welcome(this.common.first_name)} Your new account is active.`;
    const yes = await this.ui.confirm({ title, markup, stay: true }, 'Yes, let me personalize now', 'No, skip for now');
    if (yes !== undefined) await this.pages.go(yes ? next() : '/profile');
  }
}
