import { inject, Service } from '@angular/core';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { Pages } from '../core/pages/pages';
import { RewardPopups } from '../core/member/reward-popups';
import { UiService } from '../core/popups/ui';
import type { SavedVehicle } from './shared/adding/vehicle-adding';
import { VehicleConnections } from './shared/vehicle-connections';
import { VehicleNavigation } from './shared/vehicle-navigation';

/** Runs after a vehicle is added: shows its stars, offers to connect a record on file, then to set up reminders. */
@Service()
export class NewVehicle {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly connections = inject(VehicleConnections);
  private readonly pages = inject(Pages);
  private readonly rewards = inject(RewardPopups);
  private readonly ui = inject(UiService);
  private readonly navigation = inject(VehicleNavigation);

  async welcome({ vehicle_profile_id, reward }: SavedVehicle): Promise<void> {
    const page = this.common.page_number;
    // The vehicle is saved: the back button must not return to the step that saved it.
    this.pages.on_back(() => undefined);
    const silent = !reward?.is_reward_star_earned_case;
    if (reward && !(await this.rewards.open_reward_earn_success_popup(reward, { silent }))) return;
    await this.offer_connection(vehicle_profile_id);
    if (page !== this.common.page_number) return;

    const question = {
      title: 'Ok, Vehicle Successfully Added!',
      lines: ["Now you're just a few clicks away from personalizing your vehicle's service reminder settings."],
      stay: true,
    };
    const wants_setup = await this.ui.confirm(question, 'Finish Now', 'No Thanks');
    if (wants_setup === undefined) return;
    this.events.publish('clear_add_vehicle_data');
    if (!wants_setup) await this.navigation.open_vehicle(vehicle_profile_id);
    else {
      const from_type = 'add_vehicle_page';
      await this.pages.go('/save-vehicle-profile-image-step', { vehicle_profile_id, from_type });
    }
  }

  /** A vehicle that was added from a record on file is connected to it already. */
  private async offer_connection(vehicle_profile_id: string): Promise<void> {
    const { add_vehicle_data, customer_id, shop_info } = this.common;
    const has_record = add_vehicle_data.single_vehicle_details_frm_api?.vehicle_id;
    if (has_record || !customer_id || shop_info.billing_package_datasync_status !== '1') return;
    const records = await this.connections.free_records();
    if (!records?.length) return;
    const vehicle_id = await this.ui.choose(records, 'Almost Done!', {
      text: 'Choose one of these vehicle service records on file to connect to this profile',
      cancel: 'Maybe Later',
      stay: true,
    });
    if (vehicle_id) await this.connections.connect(vehicle_id, vehicle_profile_id, { silent: true });
  }
}
