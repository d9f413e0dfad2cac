/*
 * Shows a fixed sample of a recommended service for the vehicle that `vehicle_filter` names. Only
 * the vehicle is real data: `filtered_vehicle` looks it up, `about()` describes it to the page
 * frame, and a refresh reloads it and nothing else. The two enabled buttons publish events, so the
 * steps they start belong to whoever listens. The toggle and the last two buttons are disabled.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToggle } from '@ionic/angular/ion-toggle';
import calendarBlank from '@phosphor-icons/core/regular/calendar-blank.svg';
import question from '@phosphor-icons/core/regular/question.svg';

import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { AppPage } from '../frames/app-page';
import { filtered_vehicle } from '../vehicles/shared/filtered-vehicle';

/** How a service that the shop recommends will look: an example, until the server sends real ones. */
@Component({
  selector: 'app-vehicle-recommended-services',
  imports: [AppPage, IonButton, IonIcon, IonToggle],
  template: `
    <app-page
      title="Recommended Services"
      look="on-cover"
      [about]="vehicle.about()"
      refresh_text="Refresh Service List"
      [refresh]="() => vehicle.reload()"
    >
      <p class="section small">This is an example.</p>
      <div class="strip receipt">
        <div class="slip">
          <h2 class="card-title">Brake Fluid Flush</h2>
          <p class="small quiet">Recommended 12/08/2026 by your service advisor</p>
        </div>
        <div class="slip">
          <dl class="amounts">
            <div>
              <dt>Labor</dt>
              <dd>$85.00</dd>
            </div>
            <div>
              <dt>Parts</dt>
              <dd>$24.00</dd>
            </div>
          </dl>
        </div>
        <div class="slip">
          <ion-toggle disabled justify="space-between">Send me a reminder about this recommendation</ion-toggle>
        </div>
      </div>
      <div class="sheet-foot">
        <ion-button expand="block" (click)="events.publish('OPEN_SCHEDULE_STEPS')">
          <ion-icon name="calendar-blank" aria-hidden="true" slot="start" />Schedule this service
        </ion-button>
        <ion-button
          expand="block"
          fill="outline"
          (click)="events.publish('OPEN_CONTACT_US_STEPS', { type: 'question' })"
        >
          <ion-icon name="question" aria-hidden="true" slot="start" />Questions about this service?
        </ion-button>
        <ion-button fill="clear" disabled>MARK AS COMPLETED</ion-button>
        <ion-button fill="clear" disabled>DISMISS RECOMMENDATION</ion-button>
      </div>
    </app-page>
  `,
})
export class RecommendedServicesPage {
  /**
   * Angular throws when a required input is read before it is bound, so no field initialiser or
   * constructor code may call it directly.
   */
  readonly vehicle_filter = input.required<string>();

  /**
   * Protected rather than private, because the template publishes through it and Angular templates
   * can't reach private members.
   */
  protected readonly events = inject(EventsService);
  /**
   * Takes a function and not the value, so that the filter is read later, once the input is bound,
   * and can be read again when it changes.
   */
  protected readonly vehicle = filtered_vehicle(() => this.vehicle_filter());

  /**
   * The keys must equal the `name` attributes of the icons in the template, so change both
   * together.
   */
  constructor() {
    use_icons({ 'calendar-blank': calendarBlank, question });
  }
}
