import { computed, inject, Signal } from '@angular/core';

import type { Actions } from '../../core/server/actions';
import { entries } from '../../core/cache/entries';
import { RewardPopups } from '../../core/member/reward-popups';
import { MemberVehicle, merge_into_vehicle } from '../../vehicles/shared/member-vehicle';
import { VehicleApi } from '../../vehicles/shared/vehicle-api';
import { is_complete, read_reminder, reminder_fields, ReminderEntries, ReminderKind, reminders } from './reminders';

export interface ReminderDraft {
  readonly entries: ReminderEntries;
  readonly is_complete: Signal<boolean>;
  /** Returns whether it is saved and the page is still open. */
  save(): Promise<boolean>;
}

/** The member's entries for one reminder of a vehicle. */
export function reminder_draft(
  kind: () => ReminderKind,
  vehicle_profile_id: () => string,
  vehicle: MemberVehicle,
): ReminderDraft {
  const api = inject(VehicleApi);
  const rewards = inject(RewardPopups);
  const entered = entries<ReminderEntries>({ due: '', channel: '', carried: '' }, () => {
    const profile = vehicle.value();
    return profile && read_reminder(kind(), profile);
  });

  return {
    entries: entered,
    // Until the vehicle's record has loaded, `carried` is empty, and a save would clear the field.
    is_complete: computed(() => !!vehicle.value() && is_complete(kind(), entered)),
    async save() {
      const { action, overdue } = reminders[kind()];
      const fields = reminder_fields(kind(), entered);
      const send = { vehicle_profile_id: vehicle_profile_id(), ...fields } as Actions[typeof action]['send'];
      const reply = await api.ask(action, send);
      if (!reply.ok) return false;
      merge_into_vehicle(vehicle_profile_id(), { ...fields, ...(overdue && { [overdue]: false }) });
      return rewards.open_reward_earn_success_popup(reply);
    },
  };
}
