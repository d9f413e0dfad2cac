/*
 * Shows the entries of an appointment request together for a last check. The notes, place, day,
 * time and contact fields get the draft itself, so a change to the day or time here lands in it at
 * once, with no save step. For the longer answers the component only emits the name of a step, and
 * the page hands that to the wizard to open. The shop supplies both the list of locations and the
 * bookable days, so the place section is missing until settings with locations have loaded.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { CommonService } from '../../core/common';
import type { ScheduleState } from '../../core/drafts';
import { ContactMethod } from '../steps/contact-method';
import { name_rows, ReviewRows } from '../steps/review-rows';
import { ReviewTags } from '../steps/review-tags';
import { vehicle_step } from '../steps/vehicle-steps';
import { vehicle_of } from '../steps/vehicle-options';
import type { AppointmentShop } from './appointment-shop';
import type { AppointmentStep } from './appointment-steps';
import { DayAndTime } from './day-and-time';
import { WhereToWait } from './where-to-wait';

/** The review of a request. The customer edits short answers here, and the others in their steps. */
@Component({
  selector: 'appointment-review',
  imports: [IonButton, ContactMethod, DayAndTime, ReviewRows, ReviewTags, WhereToWait],
  template: `
    @let request = draft();
    <review-rows [rows]="rows()" (edit)="edit.emit($event)" />
    @if (shop().settings.value()?.my_locations?.length) {
      <where-to-wait class="section" [draft]="request" [shop]="shop()">
        <!-- Another location can clear the time, whose field is far below. -->
        @if (!request.appt_time) {
          <ion-button class="flush" fill="clear" (click)="edit.emit('step4')"
            >Please choose the day and time again</ion-button
          >
        }
      </where-to-wait>
    }
    <review-tags
      kind="reasons"
      title="Reason For Visit"
      [tags]="request.final_selected_symptom_tag"
      [(notes)]="request.optional_symptom_notes"
      (edit)="edit.emit('add_symptoms')"
    />
    <review-tags
      kind="services"
      title="Service Needed"
      [tags]="request.final_selected_service_tag"
      [(notes)]="request.optional_service_notes"
      (edit)="edit.emit('add_services')"
    />
    <div class="section form">
      <h2 class="card-title">Appointment Confirmation</h2>
      <day-and-time class="form-row" [draft]="request" [shop]="shop()" />
      <contact-method [contact]="request" />
    </div>
  `,
})
export class AppointmentReview {
  readonly draft = input.required<ScheduleState>();
  readonly shop = input.required<AppointmentShop>();
  readonly edit = output<AppointmentStep>();

  private readonly common = inject(CommonService);

  /**
   * Puts the vehicle after the name rows. The year 2020, make A and model B read "2020/ A/B". The
   * row carries the step that `vehicle_step` derives from the same draft, so that its edit button
   * opens the step fitting the way the vehicle was entered.
   */
  protected readonly rows = computed(() => {
    const draft = this.draft();
    const { year, make, model } = vehicle_of(draft);
    const vehicle = { label: 'Vehicle', value: `${year}/ ${make}/${model}`, step: vehicle_step(draft) };
    return [...name_rows(draft, this.common), vehicle];
  });
}
