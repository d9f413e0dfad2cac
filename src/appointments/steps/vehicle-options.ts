import { VehicleChoice, vehicle_options, VehicleOption } from '../../core/drafts';
import { cached_rows } from '../../core/cache/cache';
import type { ShopInfo } from '../../core/server/records';
import { vehicle_lists } from '../../vehicles/shared/garage';

/** The member's vehicles in the cache. */
export function member_vehicles() {
  return cached_rows(vehicle_lists.get_subsciber_vehicle_list).rows() ?? [];
}

/** The notice for a year that the shop doesn't serve; otherwise empty. */
export function year_notice(year: string, { year_res_forms_status, year_res_forms_year = '' }: ShopInfo): string {
  const oldest = Number(year_res_forms_year) || 0;
  return year_res_forms_status === '1' && year && Number(year) < oldest
    ? `Sorry, we only provide services on vehicle year ${year_res_forms_year} or newer.`
    : '';
}

/** Whether the customer has named a vehicle by this option. */
export function is_vehicle_ready(option: VehicleOption, vehicle: VehicleChoice, shop: ShopInfo): boolean {
  switch (option) {
    case 'select_vehicle':
      return member_vehicles().some((row) => row.vehicle_value === vehicle.search_vehicle);
    case 'choose_vehicle':
      return !!vehicle.year && !!vehicle.make && !!vehicle.model;
    case 'custom_vehicle': {
      const { custom_year, custom_model, is_custom_vehicle_make_valid } = vehicle;
      return !!custom_year && !year_notice(custom_year, shop) && is_custom_vehicle_make_valid && !!custom_model.trim();
    }
  }
}

/** Uses the vehicle of this option, and clears what was entered for the others. */
export function choose_vehicle_option(option: VehicleOption, vehicle: VehicleChoice): void {
  for (const [other, empty] of Object.entries(vehicle_options)) {
    if (other !== option) Object.assign(vehicle, empty());
  }
  vehicle.vehicle_option = option;
}

/** The vehicle to send to the shop. */
export function vehicle_of(vehicle: VehicleChoice): { year: string; make: string; model: string } {
  if (vehicle.vehicle_option === 'choose_vehicle') {
    const { year, make, model } = vehicle;
    return { year, make, model };
  }
  if (vehicle.vehicle_option === 'custom_vehicle') {
    return { year: vehicle.custom_year, make: vehicle.custom_make, model: vehicle.custom_model };
  }
  const [year = '', make = '', model = ''] = parts_of(vehicle.selected_vehicle);
  return { year, make, model };
}

/** Splits "2019/Subaru/Outback" or "2019 Subaru Outback". */
function parts_of(name: string): string[] {
  const parts = name.split('/');
  return parts.length < 3 ? (/^(\S+) (\S+) (.+)$/.exec(name)?.slice(1) ?? parts) : parts;
}
