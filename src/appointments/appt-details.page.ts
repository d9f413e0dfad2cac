/*
 * Shows one appointment, found by either of its two ids, and lets the member answer it or use the
 * phone's calendar. The record comes from the cache, from the row tapped in the list, or from the
 * server, and is put into the same form each time. After a successful answer it is reloaded. Going
 * back, a refusal and missing ids all lead to a list.
 */
import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import calendarBlank from '@phosphor-icons/core/regular/calendar-blank.svg';
import calendarPlus from '@phosphor-icons/core/regular/calendar-plus.svg';
import carProfile from '@phosphor-icons/core/regular/car-profile.svg';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import mapPin from '@phosphor-icons/core/regular/map-pin.svg';
import prohibit from '@phosphor-icons/core/regular/prohibit.svg';
import wrench from '@phosphor-icons/core/regular/wrench.svg';

import { is_refusal } from '../core/server/api';
import { cached_record } from '../core/cache/cached-record';
import { use_icons } from '../core/look/icons';
import { handed_over, Pages } from '../core/pages/pages';
import { RecordOf } from '../core/views/record.directive';
import { Run } from '../core/views/run.directive';
import { StepPage } from '../frames/step-page';
import type { AppointmentItem, AppointmentMode } from './actions';
import { AppointmentCalendar } from './appointment-calendar';
import { lines_of } from './appointment-lines';
import { options_of } from './appointment-options';
import { AppointmentAnswers } from './shared/appointment-answers';
import { appointment_record } from './shared/cached-appointments';

/** The page shows only scheduled appointments, so the fields of a request are cleared. */
const scheduled = { appt_request_id: '', is_appt_request: '0', is_appt_request_reply: '0' } as const;

/** One appointment, and what the member can do with it until it has passed. */
@Component({
  selector: 'app-appt-details',
  imports: [IonButton, IonIcon, IonItem, IonLabel, IonList, RecordOf, Run, StepPage],
  templateUrl: './appt-details.page.html',
})
export class ApptDetailsPage implements OnInit {
  /**
   * Either id is enough. Both are optional, as is the mode, and a missing one is sent as an empty
   * string.
   */
  readonly appt_id = input<string>();
  readonly schedule_id = input<string>();
  readonly mode = input<AppointmentMode>();

  protected readonly calendar = inject(AppointmentCalendar);
  private readonly answers = inject(AppointmentAnswers);
  private readonly pages = inject(Pages);
  protected readonly lines_of = lines_of;

  /**
   * The row that the list handed over; the page also works without it.
   */
  private readonly tapped = handed_over().appointment;
  protected readonly appointment = cached_record(() => {
    // With both ids empty there is no cache key, and ngOnInit leaves the page.
    const ids = { appt_id: this.appt_id() ?? '', schedule_id: this.schedule_id() ?? '' };
    return {
      cache: ids.appt_id || ids.schedule_id ? appointment_record(ids) : '',
      action: 'get_single_appt_details',
      send: { ...ids, mode: this.mode() ?? '' },
      // The cleared fields come last, so they win over those of the reply. AppointmentCalendar
      // then goes by the other ids: an appointment with appt_request_id "7" and schedule_id "s" is
      // reported as "ostres_schedule".
      read: (reply): AppointmentItem => ({ ...reply.single_appt_data, ...scheduled }),
      row: this.tapped && { ...this.tapped, ...scheduled },
      also_shows: ['mode'],
      // A record that the server refuses can't be shown, so the member returns to the list.
      refused: () => this.go_back(),
    };
  });

  constructor() {
    use_icons({
      'calendar-blank': calendarBlank,
      'calendar-plus': calendarPlus,
      'car-profile': carProfile,
      'check-circle': checkCircle,
      'map-pin': mapPin,
      prohibit,
      wrench,
    });
    // Back leads to the list that fits the mode, also when the page wasn't opened from there.
    this.pages.on_back(() => this.go_back());
  }

  ngOnInit(): void {
    // Without an id there is nothing to load.
    if (!this.appt_id() && !this.schedule_id()) void this.pages.go('/upcoming-appt');
  }

  protected options_now(appointment: AppointmentItem) {
    // Goes by the record's own mode, not the page's input. Anything but history counts as
    // upcoming, so "add_event" is offered, and after the answer "cancel" also "confirm_appt".
    return appointment.mode === 'history' ? [] : options_of(appointment, true);
  }

  protected async answer(action: 'confirm_appt' | 'cancel_appt', appointment: AppointmentItem): Promise<void> {
    const reply = await this.answers.answer(action, appointment, 'web');
    // The reload fetches the new answer, on which the options depend.
    if (reply?.ok) await this.appointment.reload();
    else if (reply?.here && is_refusal(reply)) await this.go_back();
  }

  /** Opens the list that contains the appointment. */
  private go_back(): Promise<boolean> {
    return this.pages.go(this.mode() === 'history' ? '/history-appt' : '/upcoming-appt');
  }
}
