/*
 * Shows the record that `CommonService` holds for the member, and leaves for the profile when
 * there turns out to be none. Opening the page waits for the session's running refresh, while a
 * reload asks for the member's data again. Both go through `wait_for`, which ends the loading
 * state and decides whether to stay. Disconnecting is left to `RecordConnection`, and also ends at
 * the profile.
 */
import { Component, inject, linkedSignal, OnInit, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import linkBreak from '@phosphor-icons/core/regular/link-break.svg';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import type { CustomerData } from '../core/server/records';
import { SessionService } from '../core/member/session';
import { RecordOf } from '../core/views/record.directive';
import { Run } from '../core/views/run.directive';
import { StepPage } from '../frames/step-page';
import { RecordConnection } from './record-connection';

/** The shop's record of the member, with a button that disconnects it. */
@Component({
  selector: 'app-connected-customer',
  imports: [IonButton, IonIcon, RecordOf, Run, StepPage],
  template: `
    <step-page title="Record On File" back="Profile" [refresh]="reload">
      <ng-container *record="let customer of customer">
        <div class="section top-module-class stack">
          <h2 class="question">{{ customer.strCandidateFullName }}</h2>
          <p class="small quiet">
            Candidate ID <b class="strong">{{ customer.lCandidateExtID }}</b>
            @if (customer.updated_date || customer.added_date; as updated) {
              <br />Last Updated On <b class="strong">{{ updated }}</b>
            }
            <br />Last visit on <b class="strong">{{ customer.dtTransactionDate }}</b>
          </p>
        </div>
        <div class="section stack">
          <p class="remark quiet">
            <ion-icon name="warning-circle" aria-hidden="true" />
            <span>
              This customer record information can only be updated directly in our shop management software.It may take
              up to 24-48 hours for changes to appear.
            </span>
          </p>
          <div>
            <ion-button fill="clear" color="danger" class="flush" [run]="() => disconnect()">
              <ion-icon name="link-break" aria-hidden="true" slot="start" />Disconnect
            </ion-button>
          </div>
        </div>
      </ng-container>
    </step-page>
  `,
})
export class ConnectedCustomerPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly connection = inject(RecordConnection);
  private readonly pages = inject(Pages);
  private readonly session = inject(SessionService);

  private readonly loading = signal(true);
  /** A record that was just disconnected stays on screen until the profile opens. */
  private readonly shown = linkedSignal<CustomerData | null, CustomerData | null>({
    source: () => this.common.customer_data,
    // When the record becomes null, the previous value stays: a record followed by null still
    // gives that record. Null from the start gives null, as there is no `before` yet.
    computation: (customer, before) => customer ?? before?.value ?? null,
  });
  protected readonly customer = { value: this.shown, loading: this.loading };

  constructor() {
    use_icons({ 'link-break': linkBreak, 'warning-circle': warningCircle });
  }

  ngOnInit(): void {
    // Only the string '0' sends the member away at once, and nothing is awaited then. A missing
    // status lets the page go on to wait for the record.
    if (this.common.shop_info.billing_package_datasync_status === '0') void this.pages.go('/profile');
    else void this.wait_for(this.session.refreshed);
  }

  /**
   * An arrow function, because the template hands it to `step-page` without calling it, and `this`
   * must still be the page.
   */
  protected readonly reload = (): Promise<void> => this.wait_for(this.session.get_logged_in_user_data());

  protected async disconnect(): Promise<void> {
    // If `end` reports no success, the member stays here.
    if (await this.connection.end()) await this.pages.go('/profile');
  }

  private async wait_for(refreshed: SessionService['refreshed']): Promise<void> {
    // Taken before the wait, to tell afterwards whether the member is still on this page.
    const { page_number } = this.common;
    const outcome = await refreshed;
    // Comes before the checks, so that loading also ends after an outcome other than 'ok'.
    this.loading.set(false);
    const is_shown = page_number === this.common.page_number;
    // A late reply must not pull the member away from another page. An outcome such as 'lost'
    // doesn't prove that there is no record, so the page stays. This reads the service rather than
    // `shown`, which would still hold the old record.
    if (is_shown && outcome === 'ok' && !this.common.customer_data) await this.pages.go('/profile');
  }
}
