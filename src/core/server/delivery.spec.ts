import { TestBed } from '@angular/core/testing';

import { ApiService } from './api';
import { delivery } from './delivery';
import { clear_cache } from '../cache/session-cache';
import { UiService } from '../popups/ui';

/** What becomes of an appointment: its answer gets lost, or the whole line with it, or the shop refuses it. */
type End = 'answer lost' | 'line lost' | 'refused' | 'fine';

/** A shop that takes appointments over a weak line. */
function shop(...ends: End[]) {
  const taken = ['tuesday'];
  const said: string[] = [];
  const line = { is_there: true };
  let sent = 0;
  const answer = (status: string, more = {}) => ({
    status,
    message: '',
    ok: status === 'success',
    here: true,
    ...more,
  });
  const ask = async (action: string, { day = '' }: { day?: string }) => {
    if (!line.is_there) return answer('lost');
    if (action === 'list') return answer('success', { days: [...taken] });
    sent++;
    const end = ends.shift();
    if (end === 'refused') return answer('error');
    taken.push(day);
    if (end === 'line lost') line.is_there = false;
    return answer(end === 'fine' ? 'success' : 'lost');
  };
  const say = (text: string) => said.push(text);
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { ask } },
      { provide: UiService, useValue: { show_error: say, show_success: say } },
    ],
  });
  const config = { action: 'book', trace: { action: 'list', send: {}, ids: ({ days }: { days: string[] }) => days } };
  /** Each try comes from a page that was opened anew. */
  const book = (day: string) => TestBed.runInInjectionContext(() => delivery(() => config as never)).send({ day });
  return { book, taken, said, line, sent: () => sent };
}

beforeEach(clear_cache);

it('what has arrived without an answer is a success', async () => {
  const { book, sent } = shop('answer lost');
  expect(await book('monday')).toMatchObject({ ok: true, arrived: 'monday' });
  expect(sent()).toBe(1);
});

it('a second try looks first whether the one before has arrived', async () => {
  const { book, said, line, sent } = shop('line lost');
  expect(await book('monday')).toMatchObject({ ok: false, status: 'lost' });
  expect(said.at(-1)).toContain('may have arrived');
  line.is_there = true;
  expect(await book('monday')).toMatchObject({ ok: true, arrived: 'monday' });
  expect(sent()).toBe(1);
});

it('something else than what was tried before is sent, too', async () => {
  const { book, said, line, taken } = shop('line lost', 'fine');
  await book('monday');
  line.is_there = true;
  expect(await book('friday')).toMatchObject({ ok: true });
  expect(taken).toEqual(['tuesday', 'monday', 'friday']);
  expect(said.at(-1)).toContain('has arrived, too');
});

it('the same from a page that was opened anew meanwhile is sent once', async () => {
  const { book, sent } = shop('fine');
  const [first, second] = await Promise.all([book('monday'), book('monday')]);
  expect([first.ok, second.ok, sent()]).toEqual([true, true, 1]);
});

it('a refusal stands, and nothing is sent without knowing what was there before', async () => {
  const { book, line, sent } = shop('refused');
  expect(await book('monday')).toMatchObject({ ok: false, status: 'error' });
  line.is_there = false;
  expect(await book('monday')).toMatchObject({ ok: false, status: 'lost' });
  expect(sent()).toBe(1);
});
