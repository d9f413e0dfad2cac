/*
 * Carries out what a mail's link asks of the server: answering an appointment or showing an
 * invoice. Both methods send the request, report its outcome through `tell`, and then pick a page
 * by comparing the link's or invoice's `subscriber_id` with the current member's. That comparison
 * matters because a mail can be opened by a guest or while another member is signed in.
 */
import { inject, Service } from '@angular/core';

import { Addresses } from '../core/pages/addresses';
import { AppointmentAnswers } from '../appointments/shared/appointment-answers';
import type { Reply } from '../core/server/actions';
import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { Pages } from '../core/pages/pages';
import { UiService } from '../core/popups/ui';
import type { LinkData } from './link-match';

/** These requests name a member or an invoice themselves: a refusal says nothing about the current session. */
const about_others = { handles: 'refusals' } as const;

/** Handles the links in the shop's mails that need a request to the server. */
@Service()
export class MailRequests {
  private readonly addresses = inject(Addresses);
  private readonly answers = inject(AppointmentAnswers);
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  async answer_appointment(action: 'confirm_appt' | 'cancel_appt', data: LinkData): Promise<void> {
    const { common, pages } = this;
    // This comes before the check of the ids, so a link without them still ends on a page.
    await this.addresses.ensure_page();
    const { id: appt_id = '', schedule_id = '', subscriber_id = '' } = data;
    // One of the two ids is enough; the other is sent as an empty string.
    if (!appt_id && !schedule_id) return;
    const answer = { appt_id, schedule_id, subscriber_id, customer_id: '', type: 'email' } as const;
    const reply = await this.answers.send(action, answer, about_others);
    // With no reply, or with status "left", there is neither a message nor a navigation.
    if (!reply || reply.status === 'left') return;
    this.tell(reply);
    // The outcome has been told by now, so without `here` only the navigation is skipped.
    if (!reply.here) return;
    // The details open only for the member whom the link names, with the ids from the reply rather
    // than the link's.
    if (reply.ok && subscriber_id === common.subscriber_id) {
      await pages.go('/appt-details', { appt_id: reply.manual_schedule_id, schedule_id: reply.ostres_schedule_id });
    } else await pages.go(common.signed_in ? '/profile' : '/guest-home');
  }

  async open_invoice(invoice_secret_key = ''): Promise<void> {
    const { addresses, common, pages } = this;
    // A link ending in `s=null` delivers the text "null", which counts as no key. The search page
    // then opens only if no page is on screen yet.
    if (!invoice_secret_key || invoice_secret_key === 'null') {
      if (!addresses.has_page) await pages.go('/create-invoice');
      return;
    }
    const options = { overlay: true, without_ids: true, ...about_others };
    const reply = await this.api.ask('get_invoice_details', { invoice_secret_key }, options);
    if (!reply.here) return;
    if (!reply.ok) this.tell(reply);
    // A refusal may carry no `invoice_data`; the empty object then leaves `invoice_id` undefined,
    // which leads to `open_invoices` below.
    const { invoice_id, subscriber_id } = reply.invoice_data ?? {};
    // This must be tested first: a lost request has no invoice either, and would otherwise move
    // the customer to another page.
    if (reply.status === 'lost') await addresses.ensure_page();
    else if (!invoice_id) await this.open_invoices();
    else if (subscriber_id && subscriber_id === common.subscriber_id) await pages.go('/invoice-detail', { invoice_id });
    else await pages.go('/guest-invoice-detail', { invoice_id });
  }

  /** A guest has no list of invoices, but can find one by its number. */
  private async open_invoices(): Promise<void> {
    if (this.common.signed_in) await this.pages.go('/invoice-list', { invoice_list_status: 'open' });
    else await this.pages.go('/create-invoice');
  }

  /**
   * Stays silent on "lost"; any other status but "success" is shown as an error.
   */
  private tell({ status, message }: Reply): void {
    if (status === 'success') this.ui.show_success(message);
    else if (status !== 'lost') this.ui.show_error(message);
  }
}
