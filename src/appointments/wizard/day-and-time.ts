/*
 * Shows a read-only date field that opens a calendar, and below it the times of the chosen day.
 * Choices go straight into the draft; the shop reads the day from there and loads its times, which
 * come back through `shop().times`. While they load the list is disabled, and if they fail a
 * button requests them again.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import calendarBlank from '@phosphor-icons/core/regular/calendar-blank.svg';

import { DatePicker } from '../../core/popups/date-picker';
import { read_day } from '../../core/text/days';
import type { ScheduleState } from '../../core/drafts';
import { use_icons } from '../../core/look/icons';
import { connection_lost, UiService } from '../../core/popups/ui';
import type { AppointmentShop } from './appointment-shop';
import { first_open_day, is_open_on, open_days } from './open-days';

/** Lets the customer choose one of the shop's days, and then one of the times of that day. */
@Component({
  selector: 'day-and-time',
  imports: [IonButton, IonIcon, IonInput, IonSelect, IonSelectOption, IonSpinner],
  template: `
    @let times = shop().times;
    <ion-input
      [class.large]="large()"
      label="Date"
      labelPlacement="stacked"
      placeholder="Select"
      [readonly]="true"
      [value]="draft().appt_date"
      (click)="choose_day()"
      (keydown.enter)="$event.preventDefault(); choose_day()"
    >
      <ion-icon name="calendar-blank" aria-hidden="true" slot="end" />
    </ion-input>
    @if (draft().appt_date && (times.value() || times.loading())) {
      <ion-select
        [class.large]="large()"
        label="Time"
        labelPlacement="stacked"
        placeholder="..select appt time"
        interface="alert"
        [interfaceOptions]="{ header: 'Select Time' }"
        [disabled]="!times.value()"
        [value]="draft().appt_time"
        (ionChange)="draft().appt_time = $event.detail.value ?? ''"
      >
        @for (slot of times.value(); track slot.time) {
          <ion-select-option [value]="slot.time" [disabled]="!!slot.is_disable">{{
            slot.time_display
          }}</ion-select-option>
        }
        @if (!times.value()) {
          <ion-spinner slot="end" aria-label="Loading" />
        }
      </ion-select>
    } @else if (shop().settings.loading() && !shop().current()) {
      <ion-spinner aria-label="Loading" />
    } @else if (draft().appt_date) {
      <ion-button class="flush" fill="clear" (click)="times.reload()">The times didn’t load. Try again</ion-button>
    }
  `,
})
export class DayAndTime {
  readonly draft = input.required<ScheduleState>();
  readonly shop = input.required<AppointmentShop>();
  /** For a step that asks for nothing else. */
  readonly large = input(false);

  private readonly picker = inject(DatePicker);
  private readonly ui = inject(UiService);

  constructor() {
    use_icons({ 'calendar-blank': calendarBlank });
  }

  /**
   * Gets the settings first, then shows the calendar, and changes the draft only after a day was
   * chosen. Closing the calendar without a choice keeps the old day and time.
   */
  protected async choose_day(): Promise<void> {
    const { current, settings, times } = this.shop();
    // `settings.value` may still hold what was loaded for another place, so `current` decides
    // here. It is null until the settings for the present choice arrive.
    if (!current()) await settings.reload();
    const now = current();
    if (!now) {
      this.ui.show_error(connection_lost);
      return;
    }
    const draft = this.draft();
    const days = open_days(now);
    // An earlier day is offered again only if it is still open. With an empty draft, a range from
    // the 24th to the 31st and the 24th closed, the calendar opens on the 25th.
    const before = read_day(draft.appt_date);
    const chosen = await this.picker.choose_date(
      before && is_open_on(before, days) ? before : first_open_day(days),
      days,
    );
    if (!chosen) return;
    // Gives 5 December 2026 as "12/05/2026", the form in which the draft keeps the day.
    const appt_date = chosen.toLocaleDateString('en-US', { year: 'numeric', month: '2-digit', day: '2-digit' });
    // Has to be compared before the assignment below, after which both would be equal.
    const is_same = appt_date === draft.appt_date;
    Object.assign(draft, { appt_date, appt_time: '' });
    // A different day changes the cache key of the times, which loads them. The same day leaves
    // the key as it was, so fresh times must be requested here.
    if (is_same) await times.reload();
  }
}
