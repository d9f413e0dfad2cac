/*
 * Draws one appointment as a sliding item and reports taps and chosen options to its parent,
 * without acting on them itself. The answer picks the mark at the start, lines_of supplies the
 * text, and the computed options decide which buttons lie behind the swipe. The tables `marks` and
 * `looks` tie these values to icons, texts and colors.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonLabel } from '@ionic/angular/ion-label';
import calendarBlank from '@phosphor-icons/core/regular/calendar-blank.svg';
import calendarPlus from '@phosphor-icons/core/regular/calendar-plus.svg';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import circle from '@phosphor-icons/core/regular/circle.svg';
import prohibit from '@phosphor-icons/core/regular/prohibit.svg';

import { use_icons } from '../core/look/icons';
import type { AppointmentItem, AppointmentMode } from './actions';
import { lines_of } from './appointment-lines';
import { options_of } from './appointment-options';

/**
 * Looked up by `resp_status`. The key `null` is the same as the string "null", which stands for no
 * answer yet. An empty status finds the value null, so the template shows no icon.
 */
const marks = {
  null: { icon: 'circle', look: 'signal', label: 'Not confirmed' },
  confirm: { icon: 'check-circle', look: 'good', label: 'Confirmed' },
  cancel: { icon: 'prohibit', look: 'alarm', label: 'Cancelled' },
  '': null,
};

/**
 * The look of each option. The keys are also the type of `options` and `chosen`, so a new
 * AppointmentOption needs an entry here before the code compiles.
 */
const looks = {
  add_event: { icon: 'calendar-plus', text: 'Add Event\nto Calendar', color: 'light', look: '' },
  view_event: { icon: 'calendar-blank', text: 'View\nCalendar Event', color: 'light', look: '' },
  cancel_appt: { icon: 'prohibit', text: 'Cancel\nAppt.', color: 'light', look: 'alarm' },
  confirm_appt: { icon: 'check-circle', text: 'Confirm\nAppt.', color: 'primary', look: '' },
  new_appt: { icon: 'plus-circle', text: 'Schedule A New\nAppointment', color: 'primary', look: '' },
};

/** One appointment. The member swipes it to see its options. */
@Component({
  selector: 'appointment-row',
  imports: [IonIcon, IonItem, IonItemOption, IonItemOptions, IonItemSliding, IonLabel],
  template: `
    @let row = appointment();
    <ion-item-sliding #sliding [disabled]="!options().length">
      <ion-item button [detail]="false" (click)="opened.emit()">
        @if (marks[row.resp_status]; as mark) {
          <ion-icon slot="start" role="img" [name]="mark.icon" [class]="mark.look" [attr.aria-label]="mark.label" />
        }
        <ion-label>
          <h2 [class.quiet]="row.resp_status === 'cancel'">
            <span>{{ row.sch_time }} |</span>&ngsp;<span>{{ row.sch_date }}</span>
          </h2>
          @for (line of lines_of(row); track line.icon) {
            <p>{{ line.text }}</p>
          }
        </ion-label>
      </ion-item>
      <ion-item-options side="end">
        @for (option of options(); track option) {
          @let shown = looks[option];
          <ion-item-option [color]="shown.color" [class]="shown.look" (click)="sliding.close(); chosen.emit(option)">
            <ion-icon [name]="shown.icon" aria-hidden="true" slot="top" />
            <span class="lines">{{ shown.text }}</span>
          </ion-item-option>
        }
      </ion-item-options>
    </ion-item-sliding>
  `,
})
export class AppointmentRow {
  readonly appointment = input.required<AppointmentItem>();
  readonly mode = input.required<AppointmentMode>();
  /**
   * Emitted on a tap on the item itself, not on its options.
   */
  readonly opened = output();
  /**
   * Emitted after the template has told the sliding item to close.
   */
  readonly chosen = output<keyof typeof looks>();

  /**
   * The template reaches only members of the class, so the tables and lines_of are repeated as
   * fields.
   */
  protected readonly marks = marks;
  protected readonly looks = looks;
  protected readonly lines_of = lines_of;
  /**
   * Reacts to both inputs. An empty result disables the swipe in the template.
   */
  protected readonly options = computed((): (keyof typeof looks)[] => {
    const appointment = this.appointment();
    // A past appointment offers only a new one, whatever its answer. In the other mode the row's
    // own flag counts: a confirmed row with the flag set gives add_event and cancel_appt, plus
    // view_event if it is in the calendar.
    return this.mode() === 'history' ? ['new_appt'] : options_of(appointment, !!appointment.is_upcoming_appt);
  });

  constructor() {
    // Registers icons under the names that `marks` and the options use.
    use_icons({
      'calendar-blank': calendarBlank,
      'calendar-plus': calendarPlus,
      'check-circle': checkCircle,
      circle,
      prohibit,
    });
  }
}
