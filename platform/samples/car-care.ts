/*
 * Supplies car-care data: a maintenance plan by mileage, and the recalls of one model. The plan is
 * a constant table, while the recalls are built anew on each call, with their dates worked out
 * from counts of days. A helper fills in a recall that is open and already read, and the list
 * overrides single fields where one is unread or resolved.
 */
import type { RecallItem } from '../../src/vehicle_care/actions.ts';
import { in_days, iso, slashed } from '../dates.ts';

/**
 * Inspections and the tire rotation have no parts, so the second element can be undefined.
 */
type Task = [description: string, parts?: string[]];

/** The maker's plan: every how many miles a task is due. */
export const plan: [every: number, task: Task][] = [
  [6_000, ['Change engine oil and filter', ['Engine oil 0W-20', 'Oil filter', 'Drain plug gasket']]],
  [6_000, ['Rotate tires']],
  [12_000, ['Replace cabin air filter', ['Cabin air filter']]],
  [30_000, ['Replace brake fluid', ['Brake fluid DOT 4']]],
  [12_000, ['Inspect brake pads and rotors']],
  [30_000, ['Inspect drive belt']],
  [60_000, ['Replace spark plugs', ['Spark plug', 'Gasket']]],
];

/**
 * Every interval in the plan divides it evenly: 40 × 6,000, 20 × 12,000, 8 × 30,000 and 4 ×
 * 60,000.
 */
export const last_interval = 240_000;

/**
 * Both date fields come from the same day count and must stay in step. The two texts go into the
 * markup as they are, so a "<" or "&" in them is read as HTML.
 */
function recall(number: string, campaign: string, days_ago: number, words: [consequence: string, what: string]) {
  const [consequence, what] = words;
  return {
    recall_number: number,
    campaign_number: campaign,
    recall_date: slashed(in_days(-days_ago)),
    recall_date_real: `${iso(in_days(-days_ago))} 00:00:00`,
    consequence_display: consequence,
    consequence: `<p>${consequence}</p>`,
    description: `<p>${what}</p><p>Your dealer mends it at no charge.</p>`,
    is_resolved: false,
    is_unread_recall: false,
    resolved_id: '',
    date_resolved: '',
  };
}

export function sample_recalls(model: string): RecallItem[] {
  if (model !== 'Outback') return [];
  // The latest comes first: 36, 506, 1038 and 1750 days ago. The resolved one was closed 1500 days
  // ago, 250 days after its recall.
  return [
    {
      ...recall('WRB-26', '26V-714', 36, [
        'The engine can stall while you drive, which raises the risk of a crash.',
        'A control unit may cut off the fuel pump.',
      ]),
      is_unread_recall: true,
    },
    recall('WRK-25', '25V-502', 506, [
      'The rear view camera may stay dark, so that you don’t see who is behind you.',
      'A cable in the tailgate may break.',
    ]),
    recall('WRA-24', '24V-118', 1038, [
      'The passenger air bag may not open in a crash.',
      'The sensor in the seat may take a passenger for a bag.',
    ]),
    {
      ...recall('WUE-22', '22V-077', 1750, [
        'The brake lights may not come on.',
        'Vapors of cleaning agents can reach the switch at the pedal.',
      ]),
      is_resolved: true,
      resolved_id: '31',
      date_resolved: iso(in_days(-1500)),
    },
  ];
}
