/*
 * Checks the order of the set-up steps by walking the chain from the photo until it reaches
 * 'vehicle'. Each case varies the daily miles or the shop's switches and compares the whole route
 * as one string.
 */
import { next_setup_step, SetupStep } from './setup-chain';

/**
 * The base for each case, which names only the switches that it turns off.
 */
const all_on = {
  is_vehicle_api_integration_done: true,
  is_recall_template_on: true,
  is_oem_template_on: true,
  is_REGISTRATION_REMINDER_TEMPLATE_on: true,
  is_EMISSIONS_REMINDER_TEMPLATE_on: true,
};

/**
 * Null stands for a record that hasn't loaded, and '' for a loaded one without an estimate. The
 * walk ends only at 'vehicle', so a chain that ran in a circle would hang the test.
 */
function steps_after_photo(daily_miles: string | null, off: Partial<typeof all_on> = {}): string {
  const steps: (SetupStep | 'vehicle')[] = ['photo'];
  for (let step = steps[0]!; step !== 'vehicle'; steps.push(step)) {
    step = next_setup_step(step, daily_miles === null ? null : { daily_miles }, { ...all_on, ...off });
  }
  // Drops the starting 'photo', so the result begins with the step after it.
  return steps.slice(1).join(' ');
}

test.each([
  ['everything on', '30', {}, 'mileage recall oil tire oem registration emission vehicle'],
  ['no record yet', null, {}, 'mileage recall oil tire oem registration emission vehicle'],
  ['no estimate', '', {}, 'mileage recall registration emission vehicle'],
  ['no recalls', '30', { is_recall_template_on: false }, 'mileage oil tire oem registration emission vehicle'],
  [
    'no estimate and no recalls',
    '',
    { is_recall_template_on: false },
    'mileage oil tire registration emission vehicle',
  ],
  [
    'no maintenance schedule',
    '30',
    { is_oem_template_on: false },
    'mileage recall oil tire registration emission vehicle',
  ],
  [
    'no registration',
    '30',
    { is_REGISTRATION_REMINDER_TEMPLATE_on: false },
    'mileage recall oil tire oem emission vehicle',
  ],
  [
    'no registration or emission',
    '',
    { is_REGISTRATION_REMINDER_TEMPLATE_on: false, is_EMISSIONS_REMINDER_TEMPLATE_on: false },
    'mileage recall vehicle',
  ],
])('a new vehicle is set up step by step: %s', (_case, daily_miles, off, steps) => {
  expect(steps_after_photo(daily_miles, off)).toBe(steps);
});
