import { signal } from '@angular/core';

import { EntryDraft, other_service } from './entry-draft';
import type { ServiceRecord } from './service-record';

function filled(): EntryDraft {
  const draft = new EntryDraft();
  Object.assign(draft.form, { manual_service_date: '2026-12-01', mileage: '61,200', serviced_by: 'diy' });
  Object.assign(draft.item, { service_name: 'Battery', service_price: '0.10' });
  draft.add_line();
  return draft;
}

test.each<[string, (draft: EntryDraft) => unknown, boolean]>([
  ['as it is', () => undefined, true],
  ['without a day', ({ form }) => (form.manual_service_date = ''), false],
  ['without a mileage', ({ form }) => (form.mileage = ''), false],
  ['without a service', (draft) => draft.remove_line(draft.form.service_item[0]!), false],
  ['by another shop without a city', ({ form }) => Object.assign(form, other_shop, { city: ' ' }), false],
  ['by another shop', ({ form }) => Object.assign(form, other_shop), true],
])('an entry %s can be saved or not', (_how, change, can_be_saved) => {
  const draft = filled();
  change(draft);
  expect(draft.is_complete()).toBe(can_be_saved);
});
const other_shop = { serviced_by: 'other_shop', shop_name: 'Quick Lube', city: 'Freehold', state: 'NJ' };

test('a service that was typed but not added is saved with the others', () => {
  const draft = filled();
  Object.assign(draft.item, {
    service_name: other_service,
    other_service_item: ' New horn ',
    service_price: '1,200.20',
  });
  expect(draft.entry()).toMatchObject({
    price_total: '1,200.30',
    service_item: [
      { service_name: 'Battery', service_price: '$0.10' },
      { service_name: 'New horn', service_price: '$1,200.20' },
    ],
  });
});

test('another shop isn’t sent after the member has chosen “Our Shop”', () => {
  const draft = filled();
  Object.assign(draft.form, other_shop, { serviced_by: 'our_shop' });
  expect(draft.entry()).toMatchObject({ service_by: 'our_shop', shop_name: '', city: '', state: '' });
});

test('what the member has typed stays when the saved entry loads', () => {
  const saved = signal<Partial<ServiceRecord> | null>(null);
  const draft = new EntryDraft(saved);
  draft.form.mileage = '61,200';
  saved.set({ mileage: '58,940', serviced_by: 'diy' });
  expect(draft.form).toMatchObject({ mileage: '61,200', serviced_by: 'diy' });
});
