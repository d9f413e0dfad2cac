import type { VehicleProfile } from '../../vehicles/actions';
import type { AlertChannel } from '../actions';
import { is_complete, read_reminder, reminder_fields, ReminderKind } from './reminders';

test.each<[string, ReminderKind, AlertChannel, string, boolean]>([
  ['nothing chosen', 'oil', '', '45,000', false],
  ['an alert without a mileage', 'oil', 'email', '', false],
  ['an alert at no mileage', 'tire', 'email', '0', false],
  ['an alert at a mileage', 'tire', 'email', '45,000', true],
  ['no alert', 'oil', 'none', '', true],
  ['an alert without a day', 'emission', 'app_alert', '', false],
  ['an alert on a day', 'registration', 'app_alert', '2027-03-31', true],
  ['an alert that needs no date', 'recall', 'email', '', true],
])('a reminder can be saved or not: %s', (_case, kind, channel, due, expected) => {
  expect(is_complete(kind, { due, channel, carried: '' })).toBe(expected);
});

test('a save sends hidden fields back unchanged, and null for a day that isn’t set', () => {
  const vehicle = { registration_date: '', registration_reminder_setting: 'none', license: 'K21 NRT' };
  const entries = read_reminder('registration', vehicle as VehicleProfile);
  expect(entries.due).toBe('');
  expect(reminder_fields('registration', entries)).toEqual({ ...vehicle, registration_date: null });
});
