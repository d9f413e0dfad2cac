import { TestBed } from '@angular/core/testing';

import { ApplicationStorageService } from './application-storage';
import { named } from './store';

test.each([
  ['saved', 'new'],
  ['removed', null],
])('a value that is %s while the old one is being read stays so', async (_what, value) => {
  localStorage.setItem(named('TOKEN_DATA_KEY'), '"old"');
  const storage = TestBed.inject(ApplicationStorageService);
  const reading = storage.get('TOKEN_DATA_KEY');
  storage.save('TOKEN_DATA_KEY', value);
  expect(await reading).toBe(value);
  expect([storage.loaded('TOKEN_DATA_KEY'), await storage.get('TOKEN_DATA_KEY')]).toEqual([value, value]);
});

test('a value that was saved, and then forgotten, while the old one is being read isn’t missing', async () => {
  const storage = TestBed.inject(ApplicationStorageService);
  const reading = storage.get('TOKEN_DATA_KEY');
  storage.save('TOKEN_DATA_KEY', 'new');
  storage.forget_loaded('TOKEN_DATA_KEY');
  expect(await reading).toBe('new');
});

test.each([
  ['nothing has changed', 'old', 'refused'],
  ['another tab has stored a newer one', 'newer', 'newer'],
  ['another tab has removed it', null, null],
])('what the device refuses to store counts until it changes: %s', async (_what, stored, expected) => {
  const name = named('TOKEN_DATA_KEY');
  localStorage.setItem(name, '"old"');
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('The quota has been exceeded', 'QuotaExceededError');
  });
  const storage = TestBed.inject(ApplicationStorageService);
  storage.save('TOKEN_DATA_KEY', 'refused');
  storage.forget_loaded('TOKEN_DATA_KEY');
  expect(await storage.get('TOKEN_DATA_KEY')).toBe('refused');
  full.mockRestore();
  if (stored) localStorage.setItem(name, JSON.stringify(stored));
  else localStorage.removeItem(name);
  storage.forget_loaded('TOKEN_DATA_KEY');
  expect(await storage.get('TOKEN_DATA_KEY')).toBe(expected);
});
