/*
 * Surrounds the day and time fields with what the shop tells its customers: its hours, its status
 * and an instruction. Each of the three appears only if the settings have text for it. The fields
 * themselves work on the draft and the shop, which are passed through to them, while this
 * component only reads the settings. A click on the hours publishes an event instead of opening a
 * dialog directly.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import clock from '@phosphor-icons/core/regular/clock.svg';
import info from '@phosphor-icons/core/regular/info.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';

import type { ScheduleState } from '../../core/drafts';
import { EventsService } from '../../core/events';
import { use_icons } from '../../core/look/icons';
import { ServerHtml } from '../../core/markup/server-html';
import type { AppointmentShop, PlaceSettings } from './appointment-shop';
import { DayAndTime } from './day-and-time';

/** Asks for the day and the time, and shows the hours and notices of the place. */
@Component({
  selector: 'day-step',
  imports: [DayAndTime, IonButton, IonIcon, ServerHtml],
  template: `
    @if (settings().service_hour_title; as title) {
      <ion-button class="flush" fill="clear" (click)="open_shop_hours(title)">
        <ion-icon name="clock" aria-hidden="true" slot="start" />{{ title }}
      </ion-button>
    }
    <day-and-time class="form" [draft]="draft()" [shop]="shop()" [large]="true" />
    @if (settings().shop_status; as status) {
      <div class="remark"><ion-icon name="info" aria-hidden="true" /><server-html [html]="status" /></div>
    }
    @if (settings().scheduling_instruction; as instruction) {
      <p class="remark">
        <span class="alarm"><ion-icon name="warning" aria-hidden="true" /></span><span>{{ instruction }}</span>
      </p>
    }
  `,
  host: { class: 'form' },
})
export class DayStep {
  readonly draft = input.required<ScheduleState>();
  readonly shop = input.required<AppointmentShop>();
  /**
   * The page passes `shop.settings`, so these can be the texts of the previous choice while new
   * ones load. The calendar doesn't rely on them; it reads `shop.current`.
   */
  readonly settings = input.required<PlaceSettings>();

  private readonly events = inject(EventsService);

  constructor() {
    use_icons({ clock, info, warning });
  }

  /**
   * Sends the place along with the title, so that the hours can be those of the chosen place.
   */
  protected open_shop_hours(service_hour_title: string): void {
    const { selected_drop_off_location_id } = this.draft();
    this.events.publish('OPEN_MODEL:shop_hours', {
      selected_drop_off_location_id,
      service_hour_title,
      is_appt_page_case: true,
    });
  }
}
