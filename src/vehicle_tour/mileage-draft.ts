import { computed, inject, Signal } from '@angular/core';

import { ApiService } from '../core/server/api';
import { entries } from '../core/cache/entries';
import { numberFormat } from '../core/text/format';
import { RewardPopups } from '../core/member/reward-popups';
import { MemberVehicle, merge_into_vehicle } from '../vehicles/shared/member-vehicle';

export interface MileageDraft {
  readonly entries: { mileage: string; daily_miles: string };
  readonly is_complete: Signal<boolean>;
  /** Returns whether it is saved and the page is still open. */
  save(): Promise<boolean>;
}

/** The member's entries for a vehicle's odometer and daily miles. */
export function mileage_draft(vehicle_profile_id: () => string, vehicle: MemberVehicle): MileageDraft {
  const api = inject(ApiService);
  const rewards = inject(RewardPopups);
  const entered = entries({ mileage: '', daily_miles: '' }, () => ({ daily_miles: vehicle.value()?.daily_miles }));

  return {
    entries: entered,
    /** The odometer may stay empty if the server has an earlier reading. */
    is_complete: computed(() => {
      const mileage = numberFormat(entered.mileage) || numberFormat(vehicle.value()?.mileage ?? '');
      return !!vehicle.value() && !!mileage && !!numberFormat(entered.daily_miles);
    }),
    async save() {
      const [mileage, daily_miles] = [numberFormat(entered.mileage), numberFormat(entered.daily_miles)];
      const send = { vehicle_profile_id: vehicle_profile_id(), mileage, daily_miles };
      const reply = await api.ask('save_vehicle_profile_mileage', send, { overlay: true });
      if (!reply.ok) return false;
      merge_into_vehicle(vehicle_profile_id(), { daily_miles, ...(mileage && { mileage }) });
      return rewards.open_reward_earn_success_popup(reply);
    },
  };
}
