/*
 * Checks what is left of a saved appointment draft, and which step opens first, when a customer
 * returns to a shop that may have changed. `back_at` sets up the shop and the saved draft, then
 * runs draft_for_store before first_step, because the step is worked out from the adjusted draft.
 */
import { TestBed } from '@angular/core/testing';

import { CommonService } from '../../core/common';
import type { DropOffLocation, ShopInfo } from '../../core/server/records';
import { draft_for_store, first_step } from './appointment-draft';

const entered = { fname: 'Tina', selected_drop_off_location_id: '71', appt_date: '12/30/2026', location_id: '11' };

/** A customer returns to a draft, at a shop with these drop-off places. */
function back_at(places: string[], fields: Partial<CommonService> = {}) {
  const common = TestBed.inject(CommonService);
  const drop_off_location_list = places.map((drop_off_location_id) => ({ drop_off_location_id }) as DropOffLocation);
  const shop_info: ShopInfo = { is_drop_off_locations_available: true, drop_off_location_list };
  // `fields` is spread last so that a row can override the store: location_id '12' replaces '11',
  // while the draft still says '11'.
  Object.assign(common, { appData: { shop_info }, location_id: '11', ...fields });
  Object.assign(common.scheduleData, entered);
  const draft = draft_for_store(common);
  return { draft, step: first_step(draft, common) };
}

// The draft names store 11 and place 71, and its date survives only where both still fit. The two
// rows with places but a mismatch start at step0; without any places it is step1. The token moves
// the start from step1 to step2. The first name is kept in every row.
it.each([
  ['the same store', ['own', '71'], {}, '12/30/2026', 'step1'],
  ['the same store as a member', ['own', '71'], { token: 'session' }, '12/30/2026', 'step2'],
  ['a store without the place', ['own'], {}, '', 'step0'],
  ['another store', ['own', '71'], { location_id: '12' }, '', 'step0'],
  ['a store without places', [], {}, '', 'step1'],
])('a draft at %s keeps what is still valid', (_store, places, fields, appt_date, first) => {
  const { draft, step } = back_at(places, fields);
  expect([draft.fname, draft.appt_date, step]).toEqual(['Tina', appt_date, first]);
});

it('an unfinished edit opens again', () => {
  const common = TestBed.inject(CommonService);
  // The step recorded for the edit is the one returned, ahead of the numbered steps expected
  // above.
  common.scheduleData.from_last_step = { step: 'add_services', before: {} };
  expect(first_step(common.scheduleData, common)).toBe('add_services');
});
