import { TestBed } from '@angular/core/testing';

import { ApiService } from '../core/server/api';
import { NumberCheck } from './number-check';

let respond: Record<string, (reply: object) => void>;

function start(): NumberCheck {
  respond = {};
  const ask = (_action: string, { invoice_number }: { invoice_number: string }) =>
    new Promise((resolve) => (respond[invoice_number] = resolve));
  TestBed.configureTestingModule({ providers: [{ provide: ApiService, useValue: { ask } }] });
  return TestBed.runInInjectionContext(() => new NumberCheck());
}

const valid = { ok: false, status: 'valid', message: '' };
const taken = { ok: false, status: 'invoice_number_exists', message: 'In use', invoice_id: 'inv-2' };

test('a late reply for the previous number doesn’t mark a taken one as free', async () => {
  const check = start();
  const first = check.ask('1');
  const second = check.ask('2');
  respond['2']!(taken);
  expect(await second).toBe('taken');
  respond['1']!(valid);
  expect(await first).toBe('unknown');
  expect(check.of('2')).toMatchObject({ state: 'taken', invoice_id: 'inv-2' });
});

test('a number is unchecked again once it is changed, or when the reply is lost', async () => {
  const check = start();
  const asked = check.ask('1');
  respond['1']!(valid);
  expect([await asked, check.of('1').state, check.of('12').state]).toEqual(['free', 'free', 'unknown']);
  const again = check.ask('1');
  respond['1']!({ ok: false, status: 'lost', message: '' });
  expect([await again, check.of('1').state]).toEqual(['unknown', 'unknown']);
});
