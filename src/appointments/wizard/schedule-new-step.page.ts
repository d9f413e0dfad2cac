/*
 * Runs the appointment wizard from the first question to the sent request. The `step` signal picks
 * the part of the template to show, the child steps fill in the draft, and `appointment_steps`
 * computes from the draft and the shop's settings what is ready and what comes next.
 * `request_wizard` ties these together and calls back to open a step, leave or send. An effect
 * starts the wizard over if the store no longer matches the draft.
 */
import { Component, effect, inject, signal } from '@angular/core';

import { CommonService } from '../../core/common';
import { delivery } from '../../core/server/delivery';
import type { ScheduleState } from '../../core/drafts';
import { EventsService } from '../../core/events';
import { begin_with_member } from '../../core/member/member-prefill';
import { Pages } from '../../core/pages/pages';
import { RewardPopups } from '../../core/member/reward-popups';
import { UiService } from '../../core/popups/ui';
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
import { is_same_appointment, sent_request } from './sent-request';
import { WhereToWait } from './where-to-wait';

/**
 * Compared with the URL of the current page after a send, so it has to stay equal to this page's
 * route.
 */
const path = '/schedule-new-step';

const vehicle_words = {
  question: "What's your vehicle?",
  head: 'SELECT VEHICLE FOR APPOINTMENT',
  or: 'OR ADD OTHER VEHICLE FOR APPOINTMENT',
};

/** Requests an appointment, for guests and members. All steps are one page, and the draft outlives it. */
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
    <!-- Each step is a new element, so that it starts at its top. -->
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
  private readonly ui = inject(UiService);

  /**
   * Only a member has a list of requests in which a sent one can be found, so a guest's request
   * goes without a trace.
   */
  private readonly delivery = delivery(() => ({
    action: 'save_appt_form',
    trace: this.common.signed_in ? request_trace : undefined,
  }));
  /**
   * A template reaches only members of its class, so these imported or module-level values are
   * repeated as fields.
   */
  protected readonly vehicle_words = vehicle_words;
  protected readonly vehicle_step_by = vehicle_step_by;
  protected readonly vehicle_option_of = vehicle_option_of;

  /** After the send the next request gets a new draft; this page keeps the sent one. */
  protected readonly draft = draft_for_store(this.common);
  /**
   * Needs the draft as `draft_for_store` left it. With a place that the store no longer has,
   * `first_step` would pass over the choice of a new one.
   */
  protected readonly step = signal(first_step(this.draft, this.common));
  /** If the shop adds drop-off locations once the customer has begun, they go on without one. */
  protected readonly shop = appointment_shop(
    this.draft,
    () => this.step() !== 'step0',
    () => this.go_on(),
  );

  /**
   * The steps get `settings.value` and not `current`. The latter is null while another choice
   * loads, and the place step would stop being ready for that time if no location had been
   * entered.
   */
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
    // The store can change while the page is open, or remove its drop-off locations before one is chosen. The customer
    // then chooses again what depends on it.
    effect(() => {
      // `step0` can't go on without locations to choose from. If they disappear, `first_step`
      // gives the name step to a guest and the vehicle step to a member, unless an unfinished edit
      // is waiting.
      const is_offered = this.step() !== 'step0' || this.common.has_drop_off_locations;
      if (is_offered && this.common.location_id === this.draft.location_id) return;
      // Changes the stored draft in place. While that is this page's draft, its `location_id` then
      // equals the store's again, and the next run of this effect returns at the check above.
      draft_for_store(this.common);
      this.step.set(first_step(this.draft, this.common));
    });
    // Going back ends in the same `leave` as the wizard's own exit, so both ask for the draft to
    // be cleared.
    this.pages.on_back(() => this.leave());
    if (!this.common.just_started) this.events.publish('Refresh:get_main_api_data');
  }

  protected open(step: AppointmentStep): void {
    // The shop's `has_place` reads this signal, so moving on from `step0` is also what lets the
    // settings load.
    this.step.set(step);
    if (step === 'step6') this.delivery.prepare();
    const { value, loading, reload } = this.shop.settings;
    // If the settings didn't load, request them again for the steps that need them.
    if (['step3', 'step4', 'step6'].includes(step) && !value() && !loading()) void reload();
  }

  /**
   * Stores the place before asking for the next step, since `first_step` would return `step0`
   * again while none is set. If the list has no row with this id, the title is left empty.
   */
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

  /**
   * Checks the day, delivers the request, clears the finished draft and then shows the reward
   * popup. The customer can move on during the waits in between, so the later steps first find out
   * where the customer is and whether the draft is still the one that was sent.
   */
  private async send(): Promise<void> {
    const { common, draft } = this;
    // Taken before the first wait; a different number afterwards means that the customer has moved
    // to another page.
    const { page_number } = common;
    // Built once, before any wait. The same object is delivered and later compared with the draft,
    // to notice changes made in the meantime.
    const request = sent_request(draft);
    // Today and later days pass at once; only an earlier one makes `accepts` reload the settings.
    // After a refusal nothing is sent, and without a day and time the review isn't ready until the
    // customer chooses again.
    if (!(await this.shop.accepts(request.appt_date))) {
      Object.assign(draft, { appt_date: '', appt_time: '' });
      this.ui.show_error('The day that you chose has passed or is no longer free. Please choose another one.');
      return;
    }
    const sent = await this.delivery.send({ appt_data: request }, { overlay: true });
    // The customer may have left while the shop's days were loading, before the request was sent.
    const reply = { ...sent, here: page_number === common.page_number };
    // After a failure the draft keeps its entries, so the customer can send it again.
    if (!reply.ok) return;
    // While the request was pending, the customer may have left the page and changed it or begun another one.
    const is_done = common.scheduleData === draft && (reply.here || is_same_appointment(request, sent_request(draft)));
    if (is_done) this.events.publish('clear_schedule_data');
    // The customer may have opened the page again while the request was pending.
    const is_reopened = is_done && !reply.here && common.current_page_url === path;
    // The reopened page was built around the draft that has just been sent. Going there once more,
    // with the same parameters, lets it begin with a new one.
    if (is_reopened) await this.pages.go(path, common.current_page_params);
    // Whether to go on depends on what the popup returns; otherwise the customer stays on the
    // present page.
    if (await this.rewards.open_reward_earn_success_popup(reply)) await this.go_on();
  }

  /**
   * Ends a successful send, and also serves as the way out if the shop itself, and not just a
   * drop-off place, refuses its settings.
   */
  private go_on(): Promise<unknown> {
    return this.pages.go(this.common.signed_in ? '/upcoming-appt' : '/guest-home');
  }
}
