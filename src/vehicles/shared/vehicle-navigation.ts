/*
 * Decides which page about a vehicle opens and which parameters it gets, then leaves the change of
 * page to `Pages`. Reminders and maintenance need the member's daily miles first: without them the
 * member is sent to the mileage page with a `then` value, and `after_mileage` turns that value
 * back into the next page. Recalls and maintenance also ask the server for the alert setting and
 * go to the page that sets it while none is chosen. The private `open` guards against an empty id
 * and adds the usual parameters; the methods that call `pages.go` directly do neither.
 */
import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import type { Address } from '../../core/pages/page-row';
import { PageParams, Pages } from '../../core/pages/pages';
import { UiService } from '../../core/popups/ui';
import type { HistoryMode } from '../../service_history/actions';
import type { AlertChannel } from '../../vehicle_care/actions';
import type { VehicleProfile } from '../actions';
import { VehicleApi } from './vehicle-api';

/** What needs the member's daily miles, with the text that asks for them. */
const needs_daily_miles = {
  reminders: 'Before your reminders will be accurate you need to enter an estimate of your average daily miles driven.',
  maintenance:
    'Before OEM Maintenance Schedule reminders will be accurate you need to enter an estimate of your daily miles driven.',
};
/** What to open after the mileage is saved. */
type AfterMileage = keyof typeof needs_daily_miles;

/** `daily_miles` is missing until the vehicle's record has loaded. */
type Vehicle = Pick<VehicleProfile, 'vehicle_profile_id'> & { daily_miles?: string };

/**
 * A missing setting, '' and 'none' all count as not chosen; 'email' or 'app_alert' counts as
 * chosen.
 */
const is_chosen = (channel: AlertChannel) => !!channel && channel !== 'none';

/** Opens the pages about a vehicle. */
@Service()
export class VehicleNavigation {
  private readonly api = inject(VehicleApi);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  /**
   * Resolves to false, after an error message, when the id is empty.
   */
  open_vehicle(vehicle_profile_id: string): Promise<boolean> {
    return this.open('/view-vehicle-details', vehicle_profile_id);
  }

  edit_profile(vehicle_profile_id: string): Promise<boolean> {
    return this.open('/edit-vehicle-profile', vehicle_profile_id);
  }

  open_connected_record(vehicle_profile_id: string): Promise<boolean> {
    return this.open('/view-vehicle-on-file-vehicle', vehicle_profile_id);
  }

  open_record(vehicle_filter: string): Promise<boolean> {
    return this.pages.go('/view-vehicle-on-file-service', { vehicle_filter });
  }

  /**
   * With an empty filter there is no vehicle to show a history for, so `fallback` opens instead
   * and `mode` is dropped.
   */
  open_history(vehicle_filter: string, mode: HistoryMode, fallback: Address = '/history'): Promise<boolean> {
    return vehicle_filter
      ? this.pages.go('/vehicle-service-history', { vehicle_filter, mode })
      : this.pages.go(fallback);
  }

  /** Starts the wizard that adds a vehicle. `ostre_vehicle` preselects a record on file. */
  async add_vehicle(ostre_vehicle = ''): Promise<void> {
    // Publish before storing the preselection: the other way round, a listener that resets the
    // draft at once would wipe it. The value is written even when empty, so none stays from an
    // earlier start of the wizard.
    this.events.publish('clear_add_vehicle_data');
    this.common.add_vehicle_data.ostre_vehicle = ostre_vehicle;
    await this.pages.start_wizard('/add-vehicle-step1');
  }

  enter_mileage(vehicle_profile_id: string, then?: AfterMileage): Promise<boolean> {
    return this.open('/save-mileage', vehicle_profile_id, { then });
  }

  /**
   * Does nothing more when `has_daily_miles` gives false, since the mileage page may already be
   * opening by then.
   */
  async open_reminders(vehicle: Vehicle): Promise<void> {
    const { vehicle_profile_id } = vehicle;
    if (await this.has_daily_miles(vehicle, 'reminders')) {
      await this.pages.go('/manage-vehicle-reminders', { vehicle_profile_id });
    }
  }

  /** A member without a setting for recall alerts chooses one first. */
  async open_recalls({ vehicle_profile_id }: Vehicle): Promise<void> {
    // Nothing opens if the request fails or the member has left the page before the reply comes.
    const reply = await this.api.ask('get_vehicle_recall_alert_status', { vehicle_profile_id });
    if (!reply.ok || !reply.here) return;
    if (is_chosen(reply.recall_alert_reminder_setting)) {
      await this.pages.go('/recalls', { vehicle_profile_id, recall_type: '0' });
    } else await this.open('/recall-alert-reminder', vehicle_profile_id);
  }

  async open_maintenance(vehicle: Vehicle): Promise<void> {
    const { vehicle_profile_id } = vehicle;
    // Comes before the server request, so a member without an estimate is asked for it whatever
    // the alert setting is.
    if (!(await this.has_daily_miles(vehicle, 'maintenance'))) return;
    const reply = await this.api.ask('get_vehicle_maintenance_alert_status', { vehicle_profile_id });
    if (!reply.ok || !reply.here) return;
    if (is_chosen(reply.maintenance_schedule_reminder_setting)) {
      await this.pages.go('/maintenance-schedule-data', { vehicle_profile_id, maintenance_schedule_type: 'upcoming' });
    } else await this.open('/maintenance-schedule-reminder', vehicle_profile_id);
  }

  /**
   * Continues after the save with the `then` that `enter_mileage` put into the parameters. It is a
   * plain string here, so a missing or unknown value is allowed and opens the vehicle. After
   * 'maintenance' the reminder setting opens directly, without the server request that
   * `open_maintenance` makes.
   */
  after_mileage(vehicle_profile_id: string, then?: string): Promise<boolean> {
    if (then === 'reminders') return this.pages.go('/manage-vehicle-reminders', { vehicle_profile_id });
    if (then === 'maintenance') return this.open('/maintenance-schedule-reminder', vehicle_profile_id);
    return this.open_vehicle(vehicle_profile_id);
  }

  /** Without an estimate, offers to enter it. After that save the app opens `then`. */
  private async has_daily_miles({ vehicle_profile_id, daily_miles }: Vehicle, then: AfterMileage): Promise<boolean> {
    // Tests the string, not the number: '' and undefined lead to the question, while '0' is a
    // non-empty string and passes as an estimate.
    if (daily_miles) return true;
    if (await this.ui.confirm(needs_daily_miles[then], 'Enter Estimate')) {
      await this.enter_mileage(vehicle_profile_id, then);
    }
    // False after a yes as well: the caller must not open its own page on top of the mileage page.
    return false;
  }

  /** `from_type` tells the page that the vehicle isn't new. */
  private open(path: Address, vehicle_profile_id: string, more: PageParams = {}): Promise<boolean> {
    if (!vehicle_profile_id) {
      this.ui.show_error('Sorry! We have some technical issue.');
      return Promise.resolve(false);
    }
    // `more` is spread last, so it could override `from_type`. For id '7' and `then` 'reminders'
    // the page gets vehicle_profile_id '7', from_type 'edit_vehicle_page' and then 'reminders'.
    return this.pages.go(path, { vehicle_profile_id, from_type: 'edit_vehicle_page', ...more });
  }
}
