import { inject, Service } from '@angular/core';

import type { Actions } from '../core/actions';
import { ApiService } from '../core/api';
import { DatePicker } from '../core/date-picker';
import { day_value } from '../core/days';
import { UiService } from '../core/ui';
import type { MaintenanceScheduleItem, RecallItem } from './actions';

/**
 * What the member marks as done, or as open again: a service of the maker's plan, or a recall. The answers say whether it
 * is saved. A mark that is set again gets another day.
 */
@Service()
export class DoneMarks {
  private readonly api = inject(ApiService);
  private readonly picker = inject(DatePicker);
  private readonly ui = inject(UiService);

  async complete(
    vehicle_profile_id: string,
    { due_mileage, completed_id, date_completed: day }: Omit<MaintenanceScheduleItem, 'id'>,
  ): Promise<boolean> {
    const date_completed = await this.choose_day(day);
    if (!date_completed) return false;
    const mark = { vehicle_profile_id, due_mileage, completed_id, date_completed };
    return this.save('save_maintenance_schedule_completed_new', mark);
  }

  undo_complete(vehicle_profile_id: string, { completed_id }: { completed_id: string }): Promise<boolean> {
    return this.save('undo_maintenance_schedule_completed_new', { vehicle_profile_id, completed_id });
  }

  async resolve(vehicle_profile_id: string, recall: RecallItem): Promise<boolean> {
    const date_resolved = await this.choose_day(recall.date_resolved);
    if (!date_resolved) return false;
    const { campaign_number, recall_date_real: recall_date, recall_number, resolved_id } = recall;
    const mark = { vehicle_profile_id, date_resolved, campaign_number, recall_date, recall_number, resolved_id };
    return this.save('save_recall_resolve_new', mark);
  }

  undo_resolve(vehicle_profile_id: string, { resolved_id }: RecallItem): Promise<boolean> {
    return this.save('undo_recall_resolve_new', { vehicle_profile_id, resolved_id });
  }

  private async choose_day(day: string): Promise<string | undefined> {
    const today = day_value(new Date());
    const chosen = await this.picker.choose_day(day || today);
    if (!chosen || chosen <= today) return chosen;
    this.ui.show_error('Date Should be less than current date.');
    return undefined;
  }

  private async save<A extends keyof Actions>(action: A, mark: Actions[A]['send']): Promise<boolean> {
    const reply = await this.api.ask(action, mark, { kind: 'save', overlay: true });
    if (reply.ok) this.ui.show_success(reply.message);
    return reply.ok;
  }
}
