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
