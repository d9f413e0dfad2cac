/*
 * Checks the request that sent_request builds from a draft: the order of the reasons, the absence
 * of an empty list, and which of the two vehicle ids is filled. Each test sets only the field it
 * is about on a new ScheduleState.
 */
import { ChosenTag, ScheduleState } from '../../core/drafts';
import { cached_rows } from '../../core/cache/cache';
import type { VehicleListItem } from '../../vehicles/actions';
import { vehicle_lists } from '../../vehicles/shared/garage';
import { sent_request } from './sent-request';

const tag = (id: string, name: string, type: ChosenTag['type']): ChosenTag => ({ id, tag_id: `t${id}`, name, type });

it('reasons with a button of their own are sent before those from the list', () => {
  // The tags stand in the opposite order to the expected one, so the test passes only if they are
  // reordered.
  const draft = Object.assign(new ScheduleState(), {
    final_selected_symptom_tag: [tag('9', 'Rattle: left', 'selected_more'), tag('2', 'Noise', 'already_added')],
  });
  const { symptoms_list, service_list } = sent_request(draft);
  expect(symptoms_list).toEqual([
    { id: '2', symptom_id: 't2', name: 'Noise', type: 'already_added' },
    { id: '9', symptom_id: 't9', name: 'Rattle: left', type: 'selected_more' },
  ]);
  expect(service_list).toBeUndefined();
});

it.each([
  ['a', { vehicleprofile_id: '7001', vehicle_id: '' }],
  ['b', { vehicleprofile_id: '', vehicle_id: '88001' }],
  ['sold', { vehicleprofile_id: '', vehicle_id: '' }],
  ['', { vehicleprofile_id: '', vehicle_id: '' }],
])('the member’s vehicle "%s" is sent with the id of its profile or its record', (search_vehicle, ids) => {
  // Both rows carry the record id 88001, so case "a" also shows that a "subs" row sends its
  // profile id alone. "sold" matches neither row and leaves both ids empty.
  cached_rows(vehicle_lists.get_subsciber_vehicle_list).rows.set([
    { vehicle_value: 'a', vehicle_type: 'subs', vehicle_profile_id: '7001', vehicle_id: '88001' },
    { vehicle_value: 'b', vehicle_type: 'cust', vehicle_profile_id: '', vehicle_id: '88001' },
  ] as VehicleListItem[]);
  expect(sent_request(Object.assign(new ScheduleState(), { search_vehicle }))).toMatchObject(ids);
});
