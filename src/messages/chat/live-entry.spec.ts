import type { ChatLogItem } from './actions';
import { change_by, entry_of } from './live-entry';

const entry = (more: object) => entry_of({ unique_id: 'b', date_time: 2, message: 'new', ...more });
const row = (unique_id: string, date_time: number) => entry_of({ unique_id, date_time, message: 'old' });

/** Newest first. */
const rows = [row('c', 3), row('b', 2), row('a', 1)];
const said = (rows: ChatLogItem[]) => rows.map(({ unique_id, note }) => `${unique_id} ${note}`);

test.each([
  ['a new one comes last in the chat', { unique_id: 'd', date_time: 4 }, ['d new', 'c old', 'b old', 'a old']],
  ['an edited one stays in its place', {}, ['c old', 'b new', 'a old']],
  ['one with another time moves to the end', { date_time: 9 }, ['b new', 'c old', 'a old']],
  ['the time may come as text', { date_time: '2' }, ['c old', 'b new', 'a old']],
  ['a deleted one goes', { is_deleted: true }, ['c old', 'a old']],
  ['one without an id takes no other’s place', { unique_id: '' }, [' new', 'c old', 'b old', 'a old']],
])('of the live entries %s', (_what, more, shown) => {
  const change = change_by(entry(more), rows);
  expect(said(change(rows))).toEqual(shown);
});

test('a change made again does no harm', () => {
  const deleted = change_by(entry({ is_deleted: true }), rows);
  expect(said(deleted(deleted(rows)))).toEqual(['c old', 'a old']);
  const added = change_by(entry({ unique_id: 'd' }), rows);
  // The answer that was on its way knows the entry already, and one that came after it.
  expect(said(added([row('e', 5), entry({ unique_id: 'd' }), ...rows]))).toEqual(['e old', 'd new', 'c old', 'b old', 'a old']); // prettier-ignore
});

test('a live entry has the same form as a row of the history', () => {
  const live = {
    unique_id: 'x',
    message: 'null',
    log_history_name: 'null',
    sender_name: 'Luis Moreno',
    sender_profile_img: 'luis.svg',
    show_date_time: '9:12 AM',
    sent_by: 'staff',
    form_type: 'callmenow',
    is_sms_records: true,
    customer_response_method: 'web',
  };
  expect(entry_of(live)).toMatchObject({
    note: '',
    log_history_name: '',
    staff_name: 'Luis Moreno',
    avatar_image: 'luis.svg',
    log_history_date_time: '9:12 AM',
    is_staff_reply: true,
    is_customer_reply: false,
    is_form_request_redirectable: true,
    customer_response_method: '',
  });
});
