/*
 * Loads the list of the current mode through the cache and carries out what the member picks on a
 * row. In upcoming mode the open requests are filtered out of the same rows, so both groups come
 * from one request to the server. Rows send their options to `run`, which passes them on to the
 * calendar, the answers or the scheduling steps. After an answer the list is refreshed, so that it
 * shows the server's state.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import arrowBendUpLeft from '@phosphor-icons/core/regular/arrow-bend-up-left.svg';
import calendarBlank from '@phosphor-icons/core/regular/calendar-blank.svg';
import calendarPlus from '@phosphor-icons/core/regular/calendar-plus.svg';
import circle from '@phosphor-icons/core/regular/circle.svg';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';

import { cached_list } from '../core/cache/cached-list';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { ListRows, RowOf } from '../core/views/list-rows';
import { Run } from '../core/views/run.directive';
import { SegmentBar } from '../core/views/segment-bar';
import { StarBadge } from '../core/views/star-badge';
import { AppPage } from '../frames/app-page';
import contact from '../theme/contact.css';
import type { AppointmentItem, AppointmentMode } from './actions';
import { AppointmentCalendar } from './appointment-calendar';
import { is_request } from './appointment-kind';
import { lines_of } from './appointment-lines';
import type { AppointmentOption } from './appointment-options';
import { AppointmentRow } from './appointment-row';
import { AppointmentAnswers } from './shared/appointment-answers';
import { appointment_lists } from './shared/cached-appointments';

/**
 * The text for an empty list, by mode.
 */
const none = { upcoming: 'No upcoming appointments', history: 'No past appointments' };

/** The member's upcoming appointments, with open requests above them; or the past ones. */
@Component({
  selector: 'app-appointments',
  imports: [
    AppointmentRow,
    AppPage,
    IonButton,
    IonButtons,
    IonIcon,
    IonItem,
    IonLabel,
    IonList,
    ListRows,
    RowOf,
    Run,
    SegmentBar,
    StarBadge,
  ],
  templateUrl: './appointments.page.html',
})
export class AppointmentsPage {
  /**
   * Selects the cached list, what the server is asked for, and how requests are shown.
   */
  readonly mode = input.required<AppointmentMode>();

  protected readonly common = inject(CommonService);
  protected readonly pages = inject(Pages);
  protected readonly calendar = inject(AppointmentCalendar);
  private readonly answers = inject(AppointmentAnswers);
  private readonly events = inject(EventsService);

  protected readonly none = none;
  protected readonly lines_of = lines_of;
  /**
   * The mode is read inside the function, so the cached list and the request sent always belong to
   * the same mode. `rows` and `more` name the fields of the reply that hold the rows and tell
   * whether there are further ones.
   */
  protected readonly appointments = cached_list(() => ({
    list: appointment_lists[this.mode()],
    action: 'get_subscriber_appts',
    send: { mode: this.mode() },
    rows: 'appt_list_data',
    more: 'is_more_appt',
  }));
  /** The member's requests and the shop's replies. Past ones are rows of the list, like the others. */
  protected readonly requests = computed(() =>
    this.mode() === 'upcoming' ? (this.appointments.rows() ?? []).filter(is_request) : [],
  );

  constructor() {
    use_styles(contact);
    use_icons({
      'arrow-bend-up-left': arrowBendUpLeft,
      'calendar-blank': calendarBlank,
      'calendar-plus': calendarPlus,
      circle,
      'plus-circle': plusCircle,
    });
  }

  /**
   * The counterpart of `requests`: in upcoming mode a row belongs to exactly one of the two
   * groups, and in history each row counts as scheduled, even a request.
   */
  protected is_scheduled(appointment: AppointmentItem): boolean {
    return this.mode() === 'history' || !is_request(appointment);
  }

  protected open(appointment: AppointmentItem): Promise<void> {
    const { appt_id, schedule_id } = appointment;
    // The ids and the mode match the inputs of the details page. The row itself is handed over
    // too, so that page has something to show from the start.
    return this.appointments.open_row('/appt-details', { appt_id, schedule_id, mode: this.mode() }, { appointment });
  }

  protected create_new_appt(): void {
    // Only announces the wish; the steps are opened by whoever listens to this event.
    this.events.publish('OPEN_SCHEDULE_STEPS');
  }

  /**
   * The checks before the last branch leave just "cancel_appt" and "confirm_appt", which are also
   * the names of the server actions.
   */
  protected async run(option: AppointmentOption | 'new_appt', appointment: AppointmentItem): Promise<void> {
    if (option === 'new_appt') this.create_new_appt();
    else if (option === 'add_event') await this.calendar.add(appointment);
    else if (option === 'view_event') await this.calendar.view(appointment);
    else {
      // There may be no reply at all, and then the list stays as it is. A refused answer refreshes
      // it like a successful one, since the row shown may be out of date.
      const reply = await this.answers.answer(option, appointment, 'web', 'Cancel');
      // After a lost reply the list has been reloaded already.
      if (reply && reply.status !== 'lost') await this.appointments.refresh();
    }
  }
}
