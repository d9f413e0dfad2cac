import { VehicleChoice, vehicle_options, VehicleOption } from '../../core/drafts';
import type { ShopInfo } from '../../core/server/records';
import { is_vehicle_ready, member_vehicles, choose_vehicle_option, vehicle_of } from './vehicle-options';

/** Each way to name the vehicle has its own step. */
export const vehicle_step_by = {
  select_vehicle: 'step2',
  choose_vehicle: 'step2a',
  custom_vehicle: 'step2b',
} as const satisfies Record<VehicleOption, string>;

type VehicleStepName = (typeof vehicle_step_by)[VehicleOption];

export function vehicle_option_of(step: VehicleStepName): VehicleOption {
  return step === 'step2' ? 'select_vehicle' : step === 'step2a' ? 'choose_vehicle' : 'custom_vehicle';
}

/** The step in which the customer named the vehicle. */
export function vehicle_step({ vehicle_option }: VehicleChoice): VehicleStepName {
  return vehicle_step_by[vehicle_option || 'select_vehicle'];
}

/** The shop knows a member's vehicle, even if its name has no make or model. */
export function has_vehicle(draft: VehicleChoice): boolean {
  return !!draft.search_vehicle || Object.values(vehicle_of(draft)).every((part) => part);
}

const entries = [
  ...Object.values(vehicle_options).flatMap((entries) => Object.keys(entries())),
  'vehicle_option',
] as (keyof VehicleChoice)[];

/** The steps of a wizard that are about the vehicle. */
export function vehicle_steps<Back extends string>(draft: VehicleChoice, shop: ShopInfo, back: Back | undefined) {
  const row = (option: VehicleOption) => ({
    ready: is_vehicle_ready(option, draft, shop),
    next: 'step3' as const,
    back: 'step2' as const,
    settle: () => choose_vehicle_option(option, draft),
    edits: entries,
  });
  // Without a vehicle in the list there is no next button, only the other options.
  const next = member_vehicles().length ? ('step3' as const) : undefined;
  return {
    step2: { ...row('select_vehicle'), next, back },
    step2a: row('choose_vehicle'),
    step2b: row('custom_vehicle'),
  };
}
