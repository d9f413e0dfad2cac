import { Component, computed, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonDatetime } from '@ionic/angular/ion-datetime';

import { day_value, show_day } from '../text/days';
import { closes } from './sheets';
import { AppSheet } from '../views/app-sheet';

/** The days that can be chosen. An empty limit allows all days. */
export interface DateLimits {
  fromDate?: Date | '';
  toDate?: Date | '';
  disabledDates?: Date[];
}

/** A month calendar that returns the chosen day as MM-DD-YYYY. */
@Component({
  selector: 'app-date-picker',
  imports: [AppSheet, IonButton, IonDatetime],
  template: `
    <app-sheet full_height title="Choose a date">
      <!-- Without "multiple", choosing a month also moves the chosen day, and jumps back to the year of that day. -->
      <ion-datetime
        presentation="date"
        locale="en-US"
        multiple
        [value]="chosen()"
        [min]="earliest()"
        [max]="latest()"
        [isDateEnabled]="is_enabled()"
        (ionChange)="choose($event.detail.value)"
      />
      @if (written(); as date) {
        <p class="section quiet">Selected date: {{ date }}</p>
      }
      <div footer class="sheet-foot">
        <ion-button fill="outline" (click)="close()">CLOSE</ion-button>
        <ion-button [disabled]="!can_be_chosen()" (click)="close({ date: answer() })">OK</ion-button>
      </div>
    </app-sheet>
  `,
})
export class DatePickerPage {
  readonly selectedDate = input<Date | null>(null);
  readonly objConfig = input<DateLimits>({});
  readonly close = closes<{ date: string }>();

  /** One day, or none. */
  protected readonly chosen = linkedSignal(() => [day_value(this.selectedDate())].filter(Boolean));
  protected readonly day = computed(() => this.chosen()[0] ?? '');
  protected readonly earliest = computed(() => day_value(this.objConfig().fromDate || null) || undefined);
  protected readonly latest = computed(() => day_value(this.objConfig().toDate || null) || undefined);
  protected readonly is_enabled = computed(() => {
    const excluded = new Set(this.objConfig().disabledDates?.map(day_value));
    return (day: string) => !excluded.has(day.slice(0, 10));
  });
  /** The calendar may open on a day that can't be chosen. */
  protected readonly can_be_chosen = computed(() => {
    const [day, earliest = '', latest = day] = [this.day(), this.earliest(), this.latest()];
    return !!day && day >= earliest && day <= latest && this.is_enabled()(day);
  });
  protected readonly answer = computed(() => show_day(this.day(), 'MM-DD-YYYY'));
  protected readonly written = computed(() => show_day(this.day(), 'full'));

  /**
   * Keeps only the last of the chosen days. A second tap removes a day from the calendar; a new list shows it again.
   */
  protected choose(value: string | string[] | null | undefined): void {
    const last = [value ?? []].flat().at(-1);
    this.chosen.set(last ? [last.slice(0, 10)] : [...this.chosen()]);
  }
}
