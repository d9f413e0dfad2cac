import type { VehicleListItem } from '../actions';
import type { vehicle_lists } from './garage';

/** An option that the member sees after swiping a row. */
export type RowOption =
  | 'edit'
  | 'delete'
  | 'connect_to_profile'
  | 'add_profile'
  | 'view_profile'
  | 'disconnect'
  | 'connect_to_record'
  | 'find_customer';

export type Segment = 'active' | 'not_active' | 'not_connected';

interface VehicleListKind {
  title: string;
  /** The segment that shows this list, on a page with segments. */
  segment?: Segment;
  /** The button beside the title that adds a vehicle, with or without the stars that this earns. */
  add_button?: 'plain' | 'with_stars';
  add_row: string;
  /** Shows only the trim level and the license plate. */
  is_short?: true;
  /** Shows the service status even if the shop's records aren't synchronised. */
  always_with_status?: true;
  options: (row: VehicleListItem, has_customer: boolean) => RowOption[];
}

const of_profiles = ({ vehicle_profile_id }: VehicleListItem): RowOption[] =>
  vehicle_profile_id ? ['edit', 'delete'] : [];

const vehicles = { title: 'Vehicles', add_button: 'with_stars', add_row: 'Add Vehicle Profile' } as const;

/** The lists of the member's vehicles, by the action that loads them. */
export const vehicle_list_kinds: Record<keyof typeof vehicle_lists, VehicleListKind> = {
  get_active_vehicle_list_new: { ...vehicles, segment: 'active', options: of_profiles },
  get_not_active_vehicle_list: { ...vehicles, segment: 'not_active', options: of_profiles },
  get_not_connected_vehicle_list: {
    ...vehicles,
    segment: 'not_connected',
    always_with_status: true,
    options: () => [],
  },
  get_subs_added_vehicle_list: {
    title: 'Vehicles',
    add_button: 'plain',
    add_row: 'New Vehicle Profile',
    always_with_status: true,
    options: of_profiles,
  },
  get_subsciber_vehicle_list: {
    title: 'Service History',
    add_row: 'Add Vehicle Profile',
    is_short: true,
    always_with_status: true,
    options: (row, has_customer) => {
      if (row.vehicle_type === 'cust') {
        return row.is_connected_to_vehicle_profile === '1'
          ? ['view_profile', 'disconnect']
          : ['connect_to_profile', 'add_profile'];
      }
      if (row.is_connected_to_vehicle === '1') return [];
      return ['view_profile', has_customer ? 'connect_to_record' : 'find_customer'];
    },
  },
};
