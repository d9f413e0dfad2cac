import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import { PageParams, Pages } from '../../core/pages/pages';
import { UiService } from '../../core/popups/ui';
import type { HistoryMode } from '../../service_history/actions';
import type { AlertChannel } from '../../vehicle_care/actions';
import type { VehicleProfile } from '../actions';
import { VehicleApi } from './vehicle-api';

/** What is only right once the member has estimated their daily miles, and what the question for it says. */
const needs_daily_miles = {
  reminders: 'Before your reminders will be accurate you need to enter an estimate of your average daily miles driven.',
  maintenance:
    'Before OEM Maintenance Schedule reminders will be accurate you need to enter an estimate of your daily miles driven.',
};
/** Where a saved mileage leads when it was asked for on the way there. */
type AfterMileage = keyof typeof needs_daily_miles;

/** A vehicle without a record that has come says nothing of its miles. */
type Vehicle = Pick<VehicleProfile, 'vehicle_profile_id'> & { daily_miles?: string };

const is_chosen = (channel: AlertChannel) => channel !== '' && channel !== 'none';

/** The ways from one page about a vehicle to the others. */
@Service()
export class VehicleNavigation {
  private readonly api = inject(VehicleApi);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  open_vehicle(vehicle_profile_id: string): Promise<boolean> {
    return this.open('/view-vehicle-details', vehicle_profile_id);
  }

  edit_profile(vehicle_profile_id: string): Promise<boolean> {
    return this.open('/edit-vehicle-profile', vehicle_profile_id);
  }

  open_linked_record(vehicle_profile_id: string): Promise<boolean> {
    return this.open('/view-vehicle-on-file-vehicle', vehicle_profile_id);
  }

  /** A record on file that the shop keeps of the member's vehicle. */
  open_record(vehicle_filter: string): Promise<boolean> {
    return this.pages.go('/view-vehicle-on-file-service', { vehicle_filter });
  }

  /** Without a vehicle to show, the pages differ in where they lead. */
  open_history(vehicle_filter: string, mode: HistoryMode, without = '/history'): Promise<boolean> {
    return vehicle_filter
      ? this.pages.go('/vehicle-service-history', { vehicle_filter, mode })
      : this.pages.go(without);
  }

  /** Starts adding a vehicle, which leads back here when it is canceled. A record on file can be chosen beforehand. */
  async add_vehicle(ostre_vehicle = ''): Promise<void> {
    this.events.publish('clear_add_vehicle_data');
    this.common.add_vehicle_data.ostre_vehicle = ostre_vehicle;
    await this.pages.start_wizard('/add-vehicle-step1');
  }

  enter_mileage(vehicle_profile_id: string, then?: AfterMileage): Promise<boolean> {
    return this.open('/save-mileage', vehicle_profile_id, { then });
  }

  async open_reminders(vehicle: Vehicle): Promise<void> {
    const { vehicle_profile_id } = vehicle;
    if (await this.has_daily_miles(vehicle, 'reminders')) {
      await this.pages.go('/manage-vehicle-reminders', { vehicle_profile_id });
    }
  }

  /** First the member says how they want to hear of recalls. */
  async open_recalls({ vehicle_profile_id }: Vehicle): Promise<void> {
    const reply = await this.api.ask('get_vehicle_recall_alert_status', { vehicle_profile_id });
    if (!reply.ok || !reply.here) return;
    if (is_chosen(reply.recall_alert_reminder_setting)) {
      await this.pages.go('/recalls', { vehicle_profile_id, recall_type: '0' });
    } else await this.open('/recall-alert-reminder', vehicle_profile_id);
  }

  async open_maintenance(vehicle: Vehicle): Promise<void> {
    const { vehicle_profile_id } = vehicle;
    if (!(await this.has_daily_miles(vehicle, 'maintenance'))) return;
    const reply = await this.api.ask('get_vehicle_maintenance_alert_status', { vehicle_profile_id });
    if (!reply.ok || !reply.here) return;
    if (is_chosen(reply.maintenance_schedule_reminder_setting)) {
      await this.pages.go('/maintenance-schedule-data', { vehicle_profile_id, maintenance_schedule_type: 'upcoming' });
    } else await this.open('/maintenance-schedule-reminder', vehicle_profile_id);
  }

  /** Where the member goes on once the mileage is saved. */
  after_mileage(vehicle_profile_id: string, then?: string): Promise<boolean> {
    if (then === 'reminders') return this.pages.go('/manage-vehicle-reminders', { vehicle_profile_id });
    if (then === 'maintenance') return this.open('/maintenance-schedule-reminder', vehicle_profile_id);
    return this.open_vehicle(vehicle_profile_id);
  }

  /** Asks for the estimate when there is none, and leads to where it is entered and on from there. */
  private async has_daily_miles({ vehicle_profile_id, daily_miles }: Vehicle, then: AfterMileage): Promise<boolean> {
    if (daily_miles) return true;
    if (await this.ui.confirm(needs_daily_miles[then], 'Enter Estimate')) {
      await this.enter_mileage(vehicle_profile_id, then);
    }
    return false;
  }

  /** Opens a page to change something of a vehicle. */
  private open(path: string, vehicle_profile_id: string, more: PageParams = {}): Promise<boolean> {
    if (!vehicle_profile_id) {
      this.ui.show_error('Sorry! We have some technical issue.');
      return Promise.resolve(false);
    }
    return this.pages.go(path, { vehicle_profile_id, from_type: 'edit_vehicle_page', ...more });
  }
}
