/*
 * Tests how visits are read and how cached ones change: the amounts to show, the mileage, the
 * tags, and the ids that keep manual entries and repair orders apart.
 */
import { cached_rows } from '../core/cache/cache';
import { change_visit, ServiceRecord } from './service-record';
import { amounts_of } from './visit-amounts';
import { history_list, odometer_of, tag_names } from './visits';

/**
 * A repair order with all amounts shown, which the tests vary by spreading changes over it. As
 * price_total is empty, its total comes from fTransactionTotal. The cast allows the other fields
 * to be missing.
 */
const order = {
  is_manual: '0',
  is_show_dollars: '1',
  show_dollars_type: 'all',
  service_item: [{ service_name: 'Oil Change', service_price: '$79.95' }],
  fShopSuppliesAmount: '$4.80',
  fHazardWasteAmount: '',
  fDiscountAmount: '',
  final_other_service_total: '',
  manual_counted_sub_total_ostres: '$84.75',
  fTaxAmount: '',
  price_total: '',
  fTransactionTotal: '$90.10',
} as ServiceRecord;

// A label with a trailing space stands for a row whose amount is empty: 'Tax ' is kept without a
// value, whereas the empty extra charges disappear.
test.each<[string, Partial<ServiceRecord>, string[]]>([
  ['a repair order', {}, ['Oil Change $79.95', 'SHOP SUPPLIES $4.80', 'Sub Total $84.75', 'Tax ', 'Total $90.10']],
  ['a repair order whose amounts the shop hides', { is_show_dollars: '0' }, ['Oil Change ']],
  ['a repair order that shows only its total', { show_dollars_type: 'total' }, ['Oil Change ']],
  [
    'a manual entry',
    { is_manual: '1', is_show_dollars: '0', price_total: '$80.00' },
    ['Oil Change $79.95', 'Total $80.00'],
  ],
])('the amounts of %s', (_which, fields, expected) => {
  const { services, sums } = amounts_of({ ...order, ...fields });
  expect([...services, ...sums].map(({ label, amount }) => `${label} ${amount}`)).toEqual(expected);
});

// The order isn't a manual entry, so nOdometer is read. A positive reading keeps its comma; zero
// and empty both give an empty text.
test.each([
  ['12,450', '12,450'],
  ['0', ''],
  ['', ''],
])('a mileage of "%s" reads "%s"', (nOdometer, read) => {
  expect(odometer_of({ ...order, nOdometer })).toBe(read);
});

test('a visit without tags has no tag names', () => {
  expect(tag_names({ ...order, already_added_tag_data: '' })).toBe('');
});

// The rows get the ids 'entry 41' and 'order 41', so the key with manual_service_id '41' matches
// only the first. The second still has no mileage, hence undefined.
test('changing a manual entry leaves a repair order with the same number unchanged', () => {
  const entry = { ...order, is_manual: '1', manual_service_id: '41', RONumber: '' } as ServiceRecord;
  const list = cached_rows(history_list('88001', 'all'));
  list.rows.set([entry, { ...order, manual_service_id: '', RONumber: '41' }]);
  change_visit({ manual_service_id: '41', ronumber: '' }, { mileage: '61,600' });
  expect(list.rows()?.map(({ mileage }) => mileage)).toEqual(['61,600', undefined]);
});
