/*
 * Tests the steps of `VehicleAdding` against a fake server, above all when it sends a vehicle to
 * be saved and when it doesn't. `server` sets the replies for each action, `requests` collects the
 * actions asked for, and `notice` keeps the last error shown. The tests write straight to the
 * draft, so a step can run without the ones before it.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../../../core/server/api';
import { CommonService } from '../../../core/common';
import { AddVehicleState } from '../../../core/drafts';
import { UiService } from '../../../core/popups/ui';
import { VehicleAdding } from './vehicle-adding';

/**
 * It has no VIN, so only the member's list can show whether a save has arrived.
 */
const civic = { year: '2020', make: 'Honda', model: 'Civic', engine_url: '', vehicle_vin: '', vehicle_id: '' };

describe('adding a vehicle', () => {
  let requests: string[];
  let notice: string;
  let adding: VehicleAdding;
  let draft: AddVehicleState;

  /** Each action gets its replies in turn; the last one repeats. */
  function server(replies: Record<string, object[]>): void {
    vi.spyOn(TestBed.inject(ApiService), 'ask').mockImplementation((action) => {
      requests.push(action);
      // An action without replies here makes the test fail, so `server({})` also guards against
      // unexpected requests.
      const queue = replies[action]!;
      const reply = queue.length > 1 ? queue.shift()! : queue[0]!;
      // A reply with a `status` counts as failed, as `{ status: 'lost' }` does. It is spread last
      // so that its own values replace the defaults.
      return Promise.resolve({
        ok: !('status' in reply),
        here: true,
        status: 'success',
        message: '',
        ...reply,
      } as never);
    });
  }

  const vehicles = (...ids: string[]) => ({
    vehicle_list_data: ids.map((vehicle_profile_id) => ({ vehicle_profile_id })),
  });

  beforeEach(() => {
    requests = [];
    notice = '';
    vi.spyOn(TestBed.inject(UiService), 'show_error').mockImplementation((message) => void (notice = message));
    adding = TestBed.inject(VehicleAdding);
    // A new draft for each test keeps `saved` and the entries of one test out of the next.
    draft = TestBed.inject(CommonService).add_vehicle_data = new AddVehicleState();
  });

  // ':' splits into no VIN and no id, ':88005' into an id without a VIN, and the last VIN is too
  // short.
  it.each([
    ['record', { ostre_vehicle: ':' }, 'You need to select proper option'],
    ['record', { ostre_vehicle: ':88005' }, 'does not have a VIN#'],
    ['vin', { manual_enter_vin: '1234567890' }, 'does not appear to be accurate'],
  ] as const)('sends no request for a %s like %o', async (step, entered, words) => {
    server({});
    Object.assign(draft, entered);
    expect(await adding.go_on(step)).toBeUndefined();
    expect(notice).toContain(words);
    expect(requests).toEqual([]);
  });

  // 'XLT' is missing from the only trim level offered, 'Si', so it is emptied and the step isn't
  // ready. The member's list is answered as well because this step also prepares the save.
  it('clears a trim level that the next vehicle doesn’t have', async () => {
    Object.assign(draft, { single_vehicle_details_frm_api: civic, trim_level_with_carid: 'XLT' });
    server({
      get_subs_added_vehicle_list: [vehicles()],
      get_vehicle_engine_list_by_carmd_api: [{ vehicle_trim_level_list: [{ trim_name: 'Si', trim_value: 'Si' }] }],
    });
    expect(await adding.go_on('confirm')).toEqual({ step: 'trim' });
    expect(adding.is_ready('trim')).toBe(false);
  });

  // In the first row the list shows the new '2' right after the lost reply. In the second that
  // check is lost too, and the next try finds '2' without another save. In the third the list
  // stays at '1', so the vehicle is sent a second time.
  it.each([
    ['was saved', [vehicles('1'), vehicles('1', '2')], 1],
    ['may have been saved', [vehicles('1'), { status: 'lost' }, vehicles('1', '2')], 1],
    ['wasn’t saved', [vehicles('1'), vehicles('1'), vehicles('1')], 2],
  ])('after a lost reply, sends a vehicle again only if needed: it %s', async (_what, lists, times) => {
    Object.assign(draft, { single_vehicle_details_frm_api: civic, trim_level_with_carid: 'Si' });
    server({
      get_subs_added_vehicle_list: lists,
      save_vehicle_profile: [{ status: 'lost' }, { vehicle_profile_id: '2' }],
    });
    // The first try gives undefined while the outcome is open. Then the step runs again, as when
    // the member presses the button once more.
    const after = (await adding.go_on('trim')) ?? (await adding.go_on('trim'));
    expect(after).toMatchObject({ saved: { vehicle_profile_id: '2' } });
    // By now `draft.saved` answers, so this adds no request to the count.
    await adding.go_on('trim');
    expect(requests.filter((action) => action === 'save_vehicle_profile')).toHaveLength(times);
  });

  it('saves another vehicle after the first one', async () => {
    Object.assign(draft, { single_vehicle_details_frm_api: civic, trim_level_with_carid: 'Si' });
    server({
      get_subs_added_vehicle_list: [vehicles('1'), vehicles('1', '2')],
      save_vehicle_profile: [{ vehicle_profile_id: '2' }, { vehicle_profile_id: '3' }],
    });
    await adding.go_on('trim');
    // Another year changes the vehicle's key, so the earlier save doesn't stand in for this one.
    draft.single_vehicle_details_frm_api = { ...civic, year: '2021' };
    expect(await adding.go_on('trim')).toMatchObject({ saved: { vehicle_profile_id: '3' } });
  });
});
