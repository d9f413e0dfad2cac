/*
 * Checks how a live entry changes a list of rows and how a raw live message becomes a row. The
 * entries and the starting rows both go through entry_of, so the cases also rely on its conversion
 * of values.
 */
import type { ChatLogItem } from './actions';
import { change_by, entry_of } from './live-entry';

/**
 * By default this is row b with the same id and time, so a case without changes counts as an edit.
 * The text "new" tells it apart from the "old" rows.
 */
const entry = (more: object) => entry_of({ unique_id: 'b', date_time: 2, message: 'new', ...more });
const row = (unique_id: string, date_time: number) => entry_of({ unique_id, date_time, message: 'old' });

/** Newest first. */
const rows = [row('c', 3), row('b', 2), row('a', 1)];
const said = (rows: ChatLogItem[]) => rows.map(({ unique_id, note }) => `${unique_id} ${note}`);

test.each([
  ['that is new comes last', { unique_id: 'd', date_time: 4 }, ['d new', 'c old', 'b old', 'a old']],
  ['that was edited stays in its place', {}, ['c old', 'b new', 'a old']],
  ['with another time moves to the end', { date_time: 9 }, ['b new', 'c old', 'a old']],
  ['whose time is a text stays in its place', { date_time: '2' }, ['c old', 'b new', 'a old']],
  ['that was deleted disappears', { is_deleted: true }, ['c old', 'a old']],
  ['without an id replaces no other', { unique_id: '' }, [' new', 'c old', 'b old', 'a old']],
])('a live entry %s', (_what, more, shown) => {
  // With date_time 9, no row has both id b and that time, so the old b is filtered out and the
  // entry goes first, which is last in the chat.
  const change = change_by(entry(more), rows);
  expect(said(change(rows))).toEqual(shown);
});

test('a change that is applied twice does no harm', () => {
  const deleted = change_by(entry({ is_deleted: true }), rows);
  expect(said(deleted(deleted(rows)))).toEqual(['c old', 'a old']);
  // The change is computed while d is absent but applied to a list that has it. It must look for d
  // again then, or d would move ahead of the later e.
  const added = change_by(entry({ unique_id: 'd' }), rows);
  // The pending reply already contains the entry, and a later one.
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
  // The method "web" becomes empty because this is a staff reply with is_sms_records set.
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
