/*
 * Carries out marking and undoing for both the maintenance schedule and recalls. Marking asks for
 * a day first, then sends the change through `VehicleApi` together with a callback that brings the
 * cached lists and details up to date; undoing skips the question. The result of `api.change` is
 * passed on as it is, and a choice that was cancelled or refused gives false without a request.
 */
import { inject, Service } from '@angular/core';

import { DatePicker } from '../core/popups/date-picker';
import { day_value } from '../core/text/days';
import { UiService } from '../core/popups/ui';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import type { MaintenanceScheduleItem, RecallItem } from './actions';
import { change_interval, change_recall } from './cached-care';

type Interval = Omit<MaintenanceScheduleItem, 'id'>;

/**
 * Marks a service of the maintenance schedule or a recall as done, and undoes that. Marking it again changes its day.
 * Returns whether the page has to reload: only the server knows the id of a new mark.
 */
@Service()
export class DoneMarks {
  private readonly api = inject(VehicleApi);
  private readonly picker = inject(DatePicker);
  private readonly ui = inject(UiService);

  async complete(vehicle_profile_id: string, interval: Interval): Promise<boolean> {
    // Offers the day of an existing mark, so marking again starts from what was saved.
    const date_completed = await this.choose_day(interval.date_completed);
    if (!date_completed) return false;
    const { due_mileage, completed_id } = interval;
    const mark = { vehicle_profile_id, due_mileage, completed_id, date_completed };
    // The callback sets the day and leaves `completed_id` alone. For a first mark that id stays
    // empty, so `is_completed` gives null until a reload brings it.
    return this.api.change('save_maintenance_schedule_completed_new', mark, () =>
      change_interval(vehicle_profile_id, due_mileage, { date_completed }),
    );
  }

  /**
   * Clears the id as well as the day in the cache. If either stayed, `is_completed` wouldn't
   * return false and the mark button wouldn't come back.
   */
  undo_complete(vehicle_profile_id: string, { due_mileage, completed_id }: Interval): Promise<boolean> {
    return this.api.change('undo_maintenance_schedule_completed_new', { vehicle_profile_id, completed_id }, () =>
      change_interval(vehicle_profile_id, due_mileage, { completed_id: '', date_completed: '' }),
    );
  }

  async resolve(vehicle_profile_id: string, recall: RecallItem): Promise<boolean> {
    const date_resolved = await this.choose_day(recall.date_resolved);
    if (!date_resolved) return false;
    // The server wants its own date format under the name `recall_date`, hence the renaming.
    // Sending the recall's own `recall_date` would pass the text meant for display.
    const { campaign_number, recall_date_real: recall_date, recall_number, resolved_id } = recall;
    const mark = { vehicle_profile_id, date_resolved, campaign_number, recall_date, recall_number, resolved_id };
    // Needs the whole recall, not just its number, because the cache may have to insert it into
    // the resolved list.
    return this.api.change('save_recall_resolve_new', mark, () =>
      change_recall(vehicle_profile_id, recall, { is_resolved: true, date_resolved }),
    );
  }

  undo_resolve(vehicle_profile_id: string, recall: RecallItem): Promise<boolean> {
    const { resolved_id } = recall;
    // Emptying `resolved_id` keeps a later mark from being sent with the id of the one just
    // undone.
    return this.api.change('undo_recall_resolve_new', { vehicle_profile_id, resolved_id }, () =>
      change_recall(vehicle_profile_id, recall, { is_resolved: false, date_resolved: '', resolved_id: '' }),
    );
  }

  /**
   * Returns the chosen day, or a falsy value if there is none to save, on which both callers stop.
   */
  private async choose_day(day: string): Promise<string | undefined> {
    const today = day_value(new Date());
    const chosen = await this.picker.choose_day(day || today);
    // Compares strings, which works because days written as YYYY-MM-DD sort by date: "2024-03-09"
    // comes before "2024-03-10". Today itself is accepted, and a later day gets the error.
    if (!chosen || chosen <= today) return chosen;
    this.ui.show_error('Date Should be less than current date.');
    return undefined;
  }
}
