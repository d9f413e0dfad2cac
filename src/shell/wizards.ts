import { inject, Service } from '@angular/core';

import { Addresses } from '../core/addresses';
import { CommonService } from '../core/common';
import { AppEvents, EventsService } from '../core/events';
import { openLink } from '../core/open-link';
import { Pages } from '../core/pages';

const ask_for_codes =
  'I would like to share gift certificates with my friends so they can save money with this app too. Can you assign some gift codes to my account so I can start sharing?';

/** Starts the requests that any screen offers: an appointment, a question, a quote. */
@Service()
export class Wizards {
  private readonly addresses = inject(Addresses);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);

  /** A shop may take its bookings on a page of its own. */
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

  async contact_shop({ type, ...asked_from }: AppEvents['OPEN_CONTACT_US_STEPS']): Promise<void> {
    const { common, events, pages } = this;
    const {
      from_signup_referral_question = false,
      from_referral_question = false,
      from_no_code_assigned = false,
    } = asked_from;
    const about_codes = from_signup_referral_question || from_referral_question || from_no_code_assigned;
    events.publish('clear_contact_us_data');
    Object.assign(common, { from_signup_referral_question, from_referral_question, from_no_code_assigned });
    common.contact_text = about_codes ? ask_for_codes : '';

    const contact_subject = type === 'quote' ? 'quote' : 'question';
    const first_step = contact_subject === 'quote' ? '/contact-us-step2' : '/contact-us-step3';
    // Whoever asks for codes is led back by the wizard itself.
    await pages.start_wizard(common.signed_in ? first_step : '/contact-us-step1', { contact_subject }, !about_codes);
  }
}
