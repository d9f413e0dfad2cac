/*
 * Sends the typed phone number, together with the record picked in the search, to the server and
 * acts on its verdict. The record comes from the previous page through `handed_over`; without it
 * there is no form, and the page leads away as soon as it starts. Each reply goes first to
 * `RecordConnection.begin`, which stores a new connection and tells whether to move on. Only if it
 * says no does this page look at the reply itself, to show an error or offer another number.
 */
import { Component, inject, OnInit, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';

import { ApiService, is_refusal } from '../core/server/api';
import { Changes } from '../core/server/changes';
import { CommonService } from '../core/common';
import { phone_ok } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { handed_over, Pages } from '../core/pages/pages';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { RecordConnection } from './record-connection';
import { record_step_context } from './record-step-context';
import { MemberStep } from './shared/member-step';
import { RecordSearch, RecordSearchReturn } from './shared/record-search';

/** Asks for the phone number on file, which proves that a record is the member's own. */
@Component({
  selector: 'app-connect-customer-step2',
  imports: [Field, IonIcon, IonInput, MemberStep],
  template: `
    <member-step
      back="Back"
      next_label="Verify"
      [context]="context"
      [title]="context.opened_from === 'menu' ? 'Connect To Account' : ''"
      [next]="verify"
      [ready]="phone_ok(phone())"
    >
      @if (record) {
        <div class="section form">
          <div>
            <h2 class="list-head">VERIFY YOUR PHONE NUMBER ON FILE</h2>
            <p class="question">...for {{ record.cust_name }}</p>
            @if (record.last_visited) {
              <p class="quiet">Last Visited on {{ record.last_visited }}</p>
            }
          </div>
          <ion-input field="phone" label="Phone number" labelPlacement="stacked" [(text)]="phone" />
          <p class="remark quiet">
            <ion-icon name="warning-circle" aria-hidden="true" />
            <span>
              <b class="strong">IMPORTANT:</b> If you are unable to find your account by last name or verify your
              account by phone number on file please contact us during business hours for help identifying your customer
              account on file.
            </span>
          </p>
        </div>
      }
    </member-step>
  `,
})
export class RecordProofPage implements OnInit {
  private readonly api = inject(ApiService);
  private readonly changes = inject(Changes);
  private readonly common = inject(CommonService);
  private readonly connection = inject(RecordConnection);
  private readonly pages = inject(Pages);
  private readonly search = inject(RecordSearch);
  private readonly ui = inject(UiService);

  protected readonly phone_ok = phone_ok;
  protected readonly context = record_step_context();
  protected readonly record = handed_over().record;
  protected readonly phone = signal('');

  constructor() {
    use_icons({ 'warning-circle': warningCircle });
  }

  ngOnInit(): void {
    // Registered before the check below, so the way back is set whether or not there is a record.
    this.pages.on_back(() => this.search_again());
    if (this.record) return;
    // The sign-up repeats the search, whereas the tour and the menu both end up at the profile.
    void (this.context.opened_from === 'signup' ? this.search_again() : this.pages.go('/profile'));
  }

  protected readonly verify = async (): Promise<void> => {
    const { subscriber_id } = this.common;
    const connect_data = this.api.addDeviceIdOsType({
      conncet_account_phone: this.phone(),
      customer_id: this.record!.cust_id,
      subscriber_id,
    });
    // Taking `reload` out of its object is fine because it is an arrow property and keeps its own
    // `this`; an ordinary method would lose it.
    const { reload } = this.connection;
    // `as const` keeps the type of `handles` at the literal 'message' instead of widening it to
    // string.
    const options = { handles: 'message' } as const;
    const reply = await this.changes.save('verify_conncet_account_phone', { connect_data }, reload, options);
    // The order of these branches matters. `begin` also sees lost replies, and returns true for
    // one if a customer id is set and the member is still here. A record connected to another
    // account is tested before the general refusal, so that it gets a plain error and no offer to
    // try another number.
    if (await this.connection.begin(reply)) await this.context.go_on();
    else if (reply.status === 'connected_another_account') this.ui.show_error(reply.message);
    else if (is_refusal(reply) && reply.here) await this.offer_another_try(reply.message);
  };

  private async offer_another_try(markup: string): Promise<void> {
    const leave = this.context.opened_from === 'menu' ? 'Cancel Connect' : 'Skip';
    // The answer has three cases: true empties the field for a new number, false gives up and
    // moves on, and anything else leaves the page and the typed number as they are.
    const again = await this.ui.confirm({ title: 'Sorry!', markup }, 'Try Another Number', leave);
    if (again) this.phone.set('');
    else if (again === false) await this.context.go_on();
  }

  /** Returns to the search, at the place in the list where the member left it. */
  private search_again(): Promise<void> {
    // The search page passes its own parameters along when it opens this page, so the place to
    // return to is still known here. A search opened for 'history' thus goes back with 'history'
    // and can still end there.
    const { return_url_type, vehicle_profile_id = '' } = this.common.current_page_params;
    return this.search.open({
      search: this.common.cust_last_name,
      opened_from: this.context.opened_from,
      back: return_url_type as RecordSearchReturn,
      vehicle_profile_id,
    });
  }
}
