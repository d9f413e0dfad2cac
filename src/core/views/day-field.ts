import { Component, computed, inject, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import calendarBlank from '@phosphor-icons/core/regular/calendar-blank.svg';

import { DatePicker } from '../popups/date-picker';
import { show_day } from '../text/days';
import { use_icons } from '../look/icons';
import type { DateLimits } from '../popups/date-picker.dialog';

/** A field for a day. A tap opens a calendar. */
@Component({
  selector: 'day-field',
  imports: [IonIcon, IonItem, IonLabel],
  template: `
    <ion-item button [detail]="false" (click)="choose()">
      <ion-label>
        @if (written(); as day) {
          <p>{{ label() }}</p>
          <h2>{{ day }}</h2>
        } @else {
          <h2>{{ label() }}</h2>
        }
      </ion-label>
      <ion-icon name="calendar-blank" aria-hidden="true" slot="end" />
    </ion-item>
  `,
})
export class DayField {
  readonly label = input.required<string>();
  readonly limits = input<DateLimits>({});
  /** YYYY-MM-DD, in the time zone of the device. */
  readonly day = model.required<string>();

  private readonly picker = inject(DatePicker);
  protected readonly written = computed(() => show_day(this.day(), 'full'));

  constructor() {
    use_icons({ 'calendar-blank': calendarBlank });
  }

  protected async choose(): Promise<void> {
    const chosen = await this.picker.choose_day(this.day(), this.limits());
    if (chosen) this.day.set(chosen);
  }
}
