/*
 * Tests the rules for naming a vehicle on plain drafts, without rendering: which of three entered
 * vehicles is sent, how a listed name is split, and when a typed year is served.
 */
import { ContactUsState } from '../../core/drafts';
import { is_vehicle_ready, choose_vehicle_option, vehicle_of, year_notice } from './vehicle-options';

/**
 * Fills the fields of all three options at once, with a different vehicle in each, so a mix-up
 * shows in the result.
 */
const entered = {
  selected_vehicle: '2019/Alfa Romeo/Giulia',
  search_vehicle: 'subs:7',
  year: '2015',
  make: 'Honda',
  model: 'Fit',
  custom_year: '2001',
  custom_make: 'Saab',
  custom_model: '9-3',
  is_custom_vehicle_make_valid: true,
};
const filled = () => Object.assign(new ContactUsState(), entered);

it.each([
  ['select_vehicle', { year: '2019', make: 'Alfa Romeo', model: 'Giulia' }],
  ['choose_vehicle', { year: '2015', make: 'Honda', model: 'Fit' }],
  ['custom_vehicle', { year: '2001', make: 'Saab', model: '9-3' }],
] as const)('the vehicle named last, by "%s", is the only one in the request', (option, vehicle) => {
  const draft = filled();
  choose_vehicle_option(option, draft);
  expect(vehicle_of(draft)).toEqual(vehicle);
  // Each option has one field in this check that only it fills. Just one may be left, which shows
  // that the other two were cleared and not merely passed over.
  expect(!!draft.search_vehicle).toBe(option === 'select_vehicle');
  const left = (['selected_vehicle', 'make', 'custom_make'] as const).filter((field) => draft[field]);
  expect(left).toHaveLength(1);
});

// With three or more parts between slashes, the first three count and 'Premium' is dropped.
// Otherwise the first two words are year and make and the rest is the model. 'Truck' fits neither
// form, so it becomes the year and the others stay empty.
it.each([
  ['2019/Subaru/Outback/Premium', '2019', 'Subaru', 'Outback'],
  ['2014 Honda CR-V Touring', '2014', 'Honda', 'CR-V Touring'],
  ['My old truck', 'My', 'old', 'truck'],
  ['Truck', 'Truck', '', ''],
])('"%s" is sent as year, make and model', (selected_vehicle, year, make, model) => {
  const draft = Object.assign(new ContactUsState(), { selected_vehicle });
  expect(vehicle_of(draft)).toEqual({ year, make, model });
});

// The limit applies only with status '1', and 2005 itself is still served. 'any' isn't a number
// and counts as 0, so no year is too old. An empty year gets no notice but isn't ready either.
it.each([
  ['2004', '1', '2005', false],
  ['2005', '1', '2005', true],
  ['1931', '0', '2005', true],
  ['1931', '1', '0', true],
  ['1931', '1', 'any', true],
  ['', '0', '', false],
] as const)('a vehicle of "%s" with the limit "%s" at "%s"', (custom_year, status, year, served) => {
  const shop = { year_res_forms_status: status, year_res_forms_year: year };
  expect(is_vehicle_ready('custom_vehicle', Object.assign(filled(), { custom_year }), shop)).toBe(served);
  expect(year_notice(custom_year, shop)).toContain(served || !custom_year ? '' : year);
});
