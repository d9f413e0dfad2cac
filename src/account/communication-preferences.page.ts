/*
 * Shows a checkbox for each topic and channel and saves the result, both from the profile and as a
 * step of the sign-up. The rows come from `preferences`, which combines the record held by
 * `CommonService` with what the member has changed. Each checkbox writes back through `choose`, so
 * the page keeps no copy of the choices. Update and skip both end in `send`, which waits for the
 * record before it reads the choices.
 */
import { Component, inject } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import chats from '@phosphor-icons/core/regular/chats.svg';
import envelopeSimple from '@phosphor-icons/core/regular/envelope-simple.svg';
import info from '@phosphor-icons/core/regular/info.svg';

import { ApiReply, ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { member_record } from '../core/member/member-record';
import { use_styles } from '../core/look/styles';
import { UiService } from '../core/popups/ui';
import { RecordOf } from '../core/views/record.directive';
import { MemberStep } from '../signup_steps/shared/member-step';
import { step_context } from '../signup_steps/shared/step-context';
import contact from '../theme/contact.css';
import { preferences } from './preferences';

/** What the shop may write to the member about, by e-mail or as a text. */
@Component({
  selector: 'app-communication-preferences',
  imports: [IonCheckbox, IonIcon, MemberStep, RecordOf],
  template: `
    <member-step
      next_label="Update"
      [context]="context"
      [title]="in_signup ? '' : 'Preferences'"
      [next]="save"
      [skip]="skip"
      [ready]="!!member.value()"
      refresh_text="Pull to refresh..."
      [refresh]="member.reload"
    >
      <ng-container *record="let record of member">
        <div class="heading-bar">
          <h2 class="slogan">How can we communicate with you?</h2>
          <p class="quiet">Update your preferences or opt out anytime.</p>
          @if (record.cell_phone && record.cell_phone_status === 'PENDING') {
            <p class="remark alarm">
              <ion-icon name="info" aria-hidden="true" />
              <span>
                You have just been sent an opt-in invite to {{ record.cell_phone }}. Please reply JOIN to that text.
                Next pull down to refresh this page so you can update your text message preferences.
              </span>
            </p>
          }
        </div>
        <div class="section top-module-class channels">
          <div class="head">
            <span></span>
            <span><ion-icon name="envelope-simple" aria-hidden="true" />Email</span>
            @if (choices.has_texts()) {
              <span><ion-icon name="chats" aria-hidden="true" />Text</span>
            }
          </div>
          @for (row of choices.rows(); track row.label) {
            <div>
              <span>{{ row.label }}</span>
              <ion-checkbox
                [attr.aria-label]="row.label + ', Email'"
                [checked]="row.by_email"
                [disabled]="!row.email_editable"
                (ionChange)="choices.choose(row, 'email', $event.detail.checked)"
              />
              @if (choices.has_texts()) {
                @if (row.text) {
                  <ion-checkbox
                    [attr.aria-label]="row.label + ', Text'"
                    [checked]="row.by_text"
                    [disabled]="!row.text_editable"
                    (ionChange)="choices.choose(row, 'text', $event.detail.checked)"
                  />
                } @else {
                  <span></span>
                }
              }
            </div>
          }
        </div>
      </ng-container>
    </member-step>
  `,
})
export class CommunicationPreferencesPage {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly ui = inject(UiService);

  protected readonly member = member_record();
  protected readonly context = step_context();
  /**
   * Read once, when the page is created, so `context` has to be declared above it. It removes the
   * title and makes `preferences` add the shop's defaults.
   */
  protected readonly in_signup = this.context.opened_from === 'signup';
  /**
   * Gets the service itself and not the record, which may still be missing now and can be replaced
   * while the page is open.
   */
  protected readonly choices = preferences(this.common, this.in_signup);

  constructor() {
    use_styles(contact);
    use_icons({ chats, 'envelope-simple': envelopeSimple, info });
    // The shop's defaults may have changed.
    if (!this.common.just_started) inject(EventsService).publish('Refresh:get_main_api_data');
  }

  /**
   * Stays on the page, with the choices as they are, when there is no record or the server
   * refuses. The success message doesn't depend on `here`; only the move to the next step does.
   */
  protected readonly save = async (): Promise<void> => {
    const reply = await this.send();
    if (!reply?.ok) return;
    this.ui.show_success(reply.message);
    if (reply.here) await this.context.go_on();
  };

  /** Shows the overlay at once: the member's record may still be loading. */
  protected readonly skip = async (): Promise<void> => {
    // Not awaited, so that sending starts without waiting for the overlay to appear.
    void this.ui.showLoading();
    // The reply isn't used: unlike `save`, this neither shows a message nor calls `go_on`.
    await this.send({ skipped: true });
    void this.ui.hideLoading();
  };

  /** Waits for the current record: choices based on a stale one could undo what was chosen on another device. */
  private async send(options?: { skipped: boolean }): Promise<ApiReply<unknown> | undefined> {
    // Without a record nothing is sent. `save` treats this `undefined` like a refusal.
    if (!(await this.member.is_known())) return undefined;
    // Read after the wait, like the choices below, so that both come from what is loaded by then.
    const { subscriber_id } = this.common;
    // With `skipped`, the shop's defaults are added to the choices: car care tips that are
    // unticked here but '1' in the shop's settings go out as 'email'. Without options, only what
    // the rows show counts, plus the defaults for texts the member can't see.
    const preference_data = this.api.addDeviceIdOsType({ ...this.choices.to_save(options), subscriber_id });
    return this.api.ask('save_preference', { preference_data }, { purpose: 'save' });
  }
}
