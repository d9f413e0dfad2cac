/*
 * Turns two lists of names, grouped by status, into the tag records that the shop info in shops.ts
 * spreads in. Ids come from the position in the flattened list, so a name added in the middle
 * shifts the ids after it.
 */
import type { ShopInfo } from '../../src/core/server/records.ts';

/** The reasons and services that a customer can choose in a request. */

const reasons = {
  '1': [
    'Oil change due',
    'Noise when braking',
    'Warning light on',
    'Pulls to one side',
    'Car won’t start',
    'Winter check',
    'A/C or heat',
  ],
  '0': [
    'Steering wheel shakes at highway speed',
    'Fluid under the car',
    'Smell of fuel',
    'Rattle: front left',
    'Vibration while braking',
  ],
} as const;

const services = {
  '1': ['Oil change', 'Brake inspection', 'Tire rotation', 'Wheel alignment', 'State inspection'],
  '0': ['Battery test', 'Coolant flush', 'Spark plugs', 'Timing belt', 'Transmission service', 'Wiper blades'],
} as const;

/**
 * The order is spelled out because Object.keys would put '0' before '1'.
 */
const rows = (names: Record<'0' | '1', readonly string[]>) =>
  (['1', '0'] as const).flatMap((status) => names[status].map((name) => ({ name, status })));

/**
 * 'Battery test' follows five popular services, so its index 5 gives id '6' and tag_id '405'.
 */
export const request_tags: ShopInfo = {
  symptoms_list: rows(reasons).map(({ name, status }, at) => ({
    id: String(at + 1),
    symptom_id: String(300 + at),
    name,
    common_status: status,
  })),
  service_tag_list: rows(services).map(({ name, status }, at) => ({
    id: String(at + 1),
    tag_id: String(400 + at),
    tag_name: name,
    popular_status: status,
  })),
};
