import { Component, effect, inject, signal } from '@angular/core';

import { CommonService } from '../../core/common';
import { delivery } from '../../core/server/delivery';
import type { ScheduleState } from '../../core/drafts';
import { EventsService } from '../../core/events';
import { begin_with_member } from '../../core/member/member-entries';
import { Pages } from '../../core/pages/pages';
import { RewardPopups } from '../../core/member/reward-popups';
import { RecordOf } from '../../core/views/record.directive';
import { DropOffRows } from '../../dialogs/shared/drop-off-rows';
import { ContactMethod } from '../steps/contact-method';
import { NameStep } from '../steps/name-step';
import { RequestStep } from '../steps/request-step';
import { request_wizard } from '../steps/request-wizard';
import { TagChooser } from '../steps/tag-chooser';
import { VehicleStep } from '../steps/vehicle-step';
import { vehicle_step_by, vehicle_option_of } from '../steps/vehicle-steps';
import { draft_for_store, first_step } from './appointment-draft';
import { AppointmentReview } from './appointment-review';
import { appointment_shop } from './appointment-shop';
import { appointment_steps, AppointmentStep } from './appointment-steps';
import { DayStep } from './day-step';
import { request_trace } from './request-trace';
import { is_same_visit, sent_request } from './sent-request';
import { WhereToWait } from './where-to-wait';

const path = '/schedule-new-step';

const vehicle_words = {
  question: "What's your vehicle?",
  head: 'SELECT VEHICLE FOR APPOINTMENT',
  or: 'OR ADD OTHER VEHICLE FOR APPOINTMENT',
};

/** Requests an appointment, for guests and members: one page for all steps, over a draft that outlives it. */
@Component({
  selector: 'app-schedule-new-step',
  imports: [
    AppointmentReview,
    ContactMethod,
    DayStep,
    DropOffRows,
    NameStep,
    RecordOf,
    RequestStep,
    TagChooser,
    VehicleStep,
    WhereToWait,
  ],
  template: `
    <!-- Each step is built anew, so that it begins at its top. -->
    @for (name of [step()]; track name) {
      <request-step [wizard]="wizard" [refresh]="shop.settings.reload">
        @switch (name) {
          @case ('step0') {
            <drop-off-rows (chosen)="select_drop_off_location($event)" />
          }
          @case ('step1') {
            <name-step [person]="draft" />
          }
          @case ('add_symptoms') {
            <tag-chooser
              kind="reasons"
              [tells_repeats]="true"
              [(chosen)]="draft.final_selected_symptom_tag"
              [(notes)]="draft.optional_symptom_notes"
            />
          }
          @case ('add_services') {
            <tag-chooser
              kind="services"
              [tells_repeats]="true"
              [(chosen)]="draft.final_selected_service_tag"
              [(notes)]="draft.optional_service_notes"
            />
          }
          @case ('step3') {
            <div *record="let settings of shop.settings">
              @if (settings.my_locations?.length) {
                <h3 class="list-head">SELECT YOUR LOCATION</h3>
                <where-to-wait [draft]="draft" [shop]="shop" />
              } @else {
                <p>You can tell us when you bring your car.</p>
              }
            </div>
          }
          @case ('step4') {
            <day-step *record="let settings of shop.settings" [draft]="draft" [shop]="shop" [settings]="settings" />
          }
          @case ('step5') {
            <contact-method [contact]="draft" />
          }
          @case ('step6') {
            <appointment-review
              *record="let _ of shop.settings"
              [draft]="draft"
              [shop]="shop"
              (edit)="wizard.edit($event)"
            />
          }
          @default {
            <vehicle-step
              [option]="vehicle_option_of(name)"
              [vehicle]="draft"
              [words]="vehicle_words"
              (other_option)="open(vehicle_step_by[$event])"
            />
          }
        }
      </request-step>
    }
  `,
})
export class ScheduleNewStepPage {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly rewards = inject(RewardPopups);

  private readonly delivery = delivery(() => ({
    action: 'save_appt_form',
    trace: this.common.signed_in ? request_trace : undefined,
  }));
  protected readonly vehicle_words = vehicle_words;
  protected readonly vehicle_step_by = vehicle_step_by;
  protected readonly vehicle_option_of = vehicle_option_of;

  /** Once it is sent, the next request has a draft of its own; this one stays on screen until the page is left. */
  protected readonly draft = draft_for_store(this.common);
  protected readonly shop = appointment_shop(this.draft, () => this.go_on());
  protected readonly step = signal(first_step(this.draft, this.common));

  protected readonly wizard = request_wizard<AppointmentStep, ScheduleState>(() => ({
    title: 'Request Appointment',
    draft: this.draft,
    steps: appointment_steps(this.draft, this.common, this.shop.settings.value()),
    step: this.step(),
    review: 'step6',
    open: (step) => this.open(step),
    leave: () => this.leave(),
    send: () => this.send(),
  }));

  constructor() {
    begin_with_member(() => this.draft);
    // Another store may be taken over while the page is open. What belongs to the one before is chosen again.
    effect(() => {
      if (this.common.location_id === this.draft.location_id) return;
      draft_for_store(this.common);
      this.step.set(first_step(this.draft, this.common));
    });
    this.pages.on_back(() => this.leave());
  }

  protected open(step: AppointmentStep): void {
    this.step.set(step);
    if (step === 'step6') this.delivery.prepare();
    const { value, loading, reload } = this.shop.settings;
    // Settings that didn't come are asked for again where they are needed.
    if (['step3', 'step4', 'step6'].includes(step) && !value() && !loading()) void reload();
  }

  protected select_drop_off_location(id: string): void {
    const place = this.common.shop_info.drop_off_location_list?.find((row) => row.drop_off_location_id === id);
    this.draft.selected_drop_off_location_id = id;
    this.draft.selected_drop_off_location_title = place?.location_name_for_dropdown ?? '';
    this.open(first_step(this.draft, this.common));
  }

  private leave(): Promise<void> {
    this.events.publish('clear_schedule_data');
    return this.pages.leave_wizard();
  }

  private async send(): Promise<void> {
    const { common, draft } = this;
    const request = sent_request(draft);
    const reply = await this.delivery.send({ appt_data: request }, { overlay: true });
    if (!reply.ok) return;
    // Customers who have left the page may have begun another request, or be changing this one into another.
    const is_done = common.scheduleData === draft && (reply.here || is_same_visit(request, sent_request(draft)));
    if (is_done) this.events.publish('clear_schedule_data');
    // The page may have been opened again with the request that was under way.
    const shows_it = is_done && !reply.here && common.current_page_url === path;
    if (shows_it) await this.pages.go(path, common.current_page_params);
    if (await this.rewards.open_reward_earn_success_popup(reply)) await this.go_on();
  }

  private go_on(): Promise<unknown> {
    return this.pages.go(this.common.signed_in ? '/upcoming-appt' : '/guest-home');
  }
}
