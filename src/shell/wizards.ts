import { inject, Service } from '@angular/core';

import { Addresses } from '../core/pages/addresses';
import { CommonService } from '../core/common';
import { CodesAskedFrom, ContactUsState } from '../core/drafts';
import { AppEvents, EventsService } from '../core/events';
import { openLink } from '../core/pages/open-link';
import { Pages } from '../core/pages/pages';

const ask_for_codes =
  'I would like to share gift certificates with my friends so they can save money with this app too. Can you assign some gift codes to my account so I can start sharing?';

/** The places from which a member can ask for gift codes. */
const code_requests: readonly CodesAskedFrom[] = [
  'from_signup_referral_question',
  'from_no_code_assigned',
  'from_referral_question',
];

/** Starts the requests that any page offers: an appointment, a question, a quote. */
@Service()
export class Wizards {
  private readonly addresses = inject(Addresses);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);

  /** Opens the app's appointment request, or the shop's own booking page if it has one. */
  async request_appointment(): Promise<void> {
    const { appt_external_url: url, ...shop } = this.common.shop_info;
    if (!url || shop.appt_app_external_url_status !== '1' || shop.appt_external_url_status !== '1') {
      await this.pages.start_wizard('/schedule-new-step');
      return;
    }
    await this.addresses.ensure_page();
    if (shop.appt_external_url_open_method === 'iframe') this.events.publish('OPEN_MODEL:external_page', { url });
    else openLink(url);
  }

  /** Starts with an empty draft, except when the member asks for gift codes. */
  async contact_shop({ type, ...asked_from }: AppEvents['OPEN_CONTACT_US_STEPS']): Promise<void> {
    const { common, pages } = this;
    const asks_for_codes = code_requests.find((mark) => asked_from[mark]);
    const prefilled = asks_for_codes && { asks_for_codes, contact_text: ask_for_codes };
    common.contact_us_data = Object.assign(new ContactUsState(), prefilled);

    const contact_subject = type === 'quote' ? 'quote' : 'question';
    const first_step = contact_subject === 'quote' ? '/contact-us-step2' : '/contact-us-step3';
    // In the sign-up, the step that offers this is done: continue after it.
    const back = asks_for_codes === 'from_signup_referral_question' ? '/signup-finish' : '';
    await pages.start_wizard(common.signed_in ? first_step : '/contact-us-step1', { contact_subject }, back);
  }
}
