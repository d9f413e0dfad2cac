/*
 * Checks which page, and with which parameters, the member reaches from the reminders, maintenance
 * and recalls entries, given the stored daily miles, the answer to the question and the saved
 * alert setting. Spies stand in for page changes, the question and the server, so only the
 * decisions run. Each case first builds its member, because that call also installs the `go` spy
 * whose calls are read afterwards.
 */
import { TestBed } from '@angular/core/testing';
import type { MockInstance } from 'vitest';

import { Pages } from '../../core/pages/pages';
import { UiService } from '../../core/popups/ui';
import { VehicleApi } from './vehicle-api';
import { VehicleNavigation } from './vehicle-navigation';

describe('opening the pages of a vehicle’s care', () => {
  let go: MockInstance<Pages['go']>;
  // Keeps just the path and the parameters of each call, so the number of calls counts too but a
  // further argument would not.
  const opened = () => go.mock.calls.map(([path, params]) => [path, params]);
  const id = { vehicle_profile_id: '7' };
  const edits = { ...id, from_type: 'edit_vehicle_page' };

  // The one `setting` fills both reply fields, so the same helper serves recalls and maintenance.
  // Without `says_yes` the question resolves to undefined, which counts as a no.
  function member_with(answers: { says_yes?: boolean; setting?: string }): VehicleNavigation {
    go = vi.spyOn(TestBed.inject(Pages), 'go').mockResolvedValue(true);
    vi.spyOn(TestBed.inject(UiService), 'confirm').mockResolvedValue(answers.says_yes);
    vi.spyOn(TestBed.inject(VehicleApi), 'ask').mockResolvedValue({
      ok: true,
      here: true,
      recall_alert_reminder_setting: answers.setting,
      maintenance_schedule_reminder_setting: answers.setting,
    } as never);
    return TestBed.inject(VehicleNavigation);
  }

  it.each([
    ['open_reminders', '30', {}, '/manage-vehicle-reminders', id],
    ['open_reminders', '', { says_yes: true }, '/save-mileage', { ...edits, then: 'reminders' }],
    ['open_reminders', undefined, { says_yes: true }, '/save-mileage', { ...edits, then: 'reminders' }],
    ['open_maintenance', '', { says_yes: true }, '/save-mileage', { ...edits, then: 'maintenance' }],
    ['open_maintenance', '30', { setting: 'none' }, '/maintenance-schedule-reminder', edits],
    [
      'open_maintenance',
      '30',
      { setting: 'email' },
      '/maintenance-schedule-data',
      { ...id, maintenance_schedule_type: 'upcoming' },
    ],
    ['open_recalls', '', { setting: '' }, '/recall-alert-reminder', edits],
    ['open_recalls', '', { setting: 'app_alert' }, '/recalls', { ...id, recall_type: '0' }],
  ] as const)('%s with daily miles "%s" and %o opens %s', async (method, daily_miles, answers, path, params) => {
    // For undefined the key is left out altogether, as before the record has loaded; '' is passed
    // as it is. Both must lead to the question.
    await member_with(answers)[method]({ ...id, ...(daily_miles !== undefined && { daily_miles }) });
    expect(opened()).toEqual([[path, params]]);
  });

  it('stays on the page without an estimate', async () => {
    await member_with({ says_yes: false }).open_maintenance({ ...id, daily_miles: '' });
    expect(opened()).toEqual([]);
  });
});
