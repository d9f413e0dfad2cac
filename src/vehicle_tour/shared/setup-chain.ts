import type { Address } from '../../core/pages/page-row';
import type { ShopInfo, SubscriberData } from '../../core/server/records';
import type { VehicleProfile } from '../../vehicles/actions';

/** The steps in setting up a new vehicle. After the last one the app opens the vehicle's page. */
export type SetupStep = 'photo' | 'mileage' | 'recall' | 'oil' | 'tire' | 'oem' | 'registration' | 'emission';

type Switches = Partial<ShopInfo & SubscriberData>;

interface Step {
  path: Address;
  next: SetupStep | 'vehicle';
  /** Whether the shop offers the step. Without it, it always does. */
  is_offered?: (on: Switches) => unknown;
}

export const setup_steps: Record<SetupStep, Step> = {
  photo: { path: '/save-vehicle-profile-image-step', next: 'mileage' },
  mileage: { path: '/save-mileage', next: 'recall' },
  recall: {
    path: '/recall-alert-reminder',
    next: 'oil',
    is_offered: (on) => on.is_vehicle_api_integration_done && on.is_recall_template_on,
  },
  oil: { path: '/oil-change-reminder', next: 'tire' },
  tire: { path: '/tire-rotation-reminder', next: 'oem' },
  oem: {
    path: '/maintenance-schedule-reminder',
    next: 'registration',
    is_offered: (on) => on.is_vehicle_api_integration_done && on.is_oem_template_on,
  },
  registration: {
    path: '/registration-reminder',
    next: 'emission',
    is_offered: (on) => on.is_REGISTRATION_REMINDER_TEMPLATE_on,
  },
  emission: {
    path: '/emission-reminder',
    next: 'vehicle',
    is_offered: (on) => on.is_EMISSIONS_REMINDER_TEMPLATE_on,
  },
};

/**
 * The step after this one. Without the member's daily miles some reminders would be wrong and are left out. A vehicle
 * that hasn't loaded yet counts as having them.
 */
export function next_setup_step(
  step: SetupStep,
  vehicle: Pick<VehicleProfile, 'daily_miles'> | null,
  on: Switches,
): SetupStep | 'vehicle' {
  const needs_miles = step === 'recall' || step === 'tire';
  const next = needs_miles && vehicle?.daily_miles === '' ? 'registration' : setup_steps[step].next;
  if (next === 'vehicle') return next;
  const { is_offered } = setup_steps[next];
  if (!is_offered || is_offered(on)) return next;
  // Without the recalls step, the oil change follows even without daily miles.
  return next === 'recall' ? 'oil' : next_setup_step(next, vehicle, on);
}
