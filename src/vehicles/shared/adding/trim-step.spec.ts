/*
 * Checks that a save whose reply was lost isn't repeated when the member picks another trim level.
 * The fake server answers only requests for the member's list, and loses the reply to everything
 * else, so the list is the one way to learn that the save arrived.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../../../core/server/api';
import { CommonService } from '../../../core/common';
import { AddVehicleState } from '../../../core/drafts';
import { VehicleAdding } from './vehicle-adding';

it('after a lost reply, another trim level doesn’t add the vehicle twice', async () => {
  const saves: object[] = [];
  // Taken in turn: the list before the save, a check that fails too, and the check on the second
  // try, where the new '2' proves that the vehicle was saved.
  const lists = [['1'], null, ['1', '2']];
  vi.spyOn(TestBed.inject(ApiService), 'ask').mockImplementation((action, send) => {
    const ids = action === 'get_subs_added_vehicle_list' ? lists.shift() : null;
    if (action === 'save_vehicle_profile') saves.push(send!);
    const vehicle_list_data = ids?.map((vehicle_profile_id) => ({ vehicle_profile_id }));
    return Promise.resolve(
      (ids ? { ok: true, here: true, vehicle_list_data } : { ok: false, here: true, status: 'lost' }) as never,
    );
  });
  const adding = TestBed.inject(VehicleAdding);
  const draft = (TestBed.inject(CommonService).add_vehicle_data = new AddVehicleState());
  const type = { year: '2020', make: 'Honda', model: 'Civic' };
  draft.single_vehicle_details_frm_api = { ...type, engine_url: '', vehicle_vin: '', vehicle_id: '' };

  draft.trim_level_with_carid = 'EX';
  expect(await adding.go_on('trim')).toBeUndefined();
  // `vehicle_key` leaves out the trim level, so this still counts as the same vehicle.
  draft.trim_level_with_carid = 'Si';
  expect(await adding.go_on('trim')).toMatchObject({ saved: { vehicle_profile_id: '2' } });
  expect(saves).toHaveLength(1);
});
