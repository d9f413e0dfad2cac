import type { ServiceTag } from '../../src/service_history/actions.ts';

/** The services that a member can choose for an entry of their own. */
export const autoservices = [
  'Oil Change',
  'Tire Rotation',
  'Brake Pads',
  'Battery',
  'Wiper Blades',
  'Cabin Air Filter',
  'Wheel Alignment',
  'State Inspection',
];

export const service_tags: ServiceTag[] = [...autoservices, 'Recall Work', 'Road Trip', 'Warranty'].map(
  (tag_name, at) => ({ id: String(at + 1), tag_name }),
);

type Job = [service: string, dollars: number];

/** The services of a regular's visits, repeated from the start. */
export const jobs: Job[][] = [
  [
    ['Oil Change', 79.95],
    ['Tire Rotation', 29.95],
    ['Cabin Air Filter', 54.5],
  ],
  [
    ['Brake Pads', 189],
    ['Brake Rotors', 312.4],
  ],
  [['State Inspection', 35]],
  [
    ['Oil Change', 79.95],
    ['Wiper Blades', 38.9],
  ],
  [['Battery', 214.5]],
  [
    ['Wheel Alignment', 119.95],
    ['Tire Rotation', 29.95],
  ],
  [['Coolant Exchange', 149]],
];
