import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import { Pages } from '../../core/pages/pages';
import type { VehicleProfile } from '../../vehicles/actions';
import { VehicleNavigation } from '../../vehicles/shared/vehicle-navigation';
import { next_setup_step, setup_steps, SetupStep } from './setup-chain';

/** Opens the steps in setting up a new vehicle. */
@Service()
export class SetupNavigation {
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly navigation = inject(VehicleNavigation);

  is_offered(step: SetupStep): boolean {
    const { is_offered } = setup_steps[step];
    return !is_offered || !!is_offered(this.switches());
  }

  /** Opens the step after this one. `vehicle` is null until its record has loaded. */
  go_on(
    step: SetupStep,
    vehicle_profile_id: string,
    vehicle: VehicleProfile | null,
    from_type = 'add_vehicle_page',
  ): Promise<boolean> {
    const next = next_setup_step(step, vehicle, this.switches());
    return next === 'vehicle'
      ? this.navigation.open_vehicle(vehicle_profile_id)
      : this.pages.go(setup_steps[next].path, { vehicle_profile_id, from_type });
  }

  private switches() {
    return { ...this.common.shop_info, ...this.common.subscriber_data };
  }
}
