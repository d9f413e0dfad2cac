/*
 * Checks which rows `profile_rows` returns, and in which order, for different members and shops.
 * It passes plain objects and mocked actions, so neither a component nor injection is needed, and
 * no row is tapped.
 */
import type { CustomerData, ShopInfo, SubscriberData } from '../core/server/records';
import { profile_rows } from './profile-rows';

/**
 * Turns on each of the three settings that can hide a row; only the row for the preferences is
 * independent of them.
 */
const everything: ShopInfo = {
  billing_package_datasync_status: '1',
  birthday_coupon_data: { status: '1' },
  smstext_coupon_data: { status: '1' },
};
const preferences = 'Communication Preferences';

describe('the profile offers', () => {
  it.each<[who: string, member: Partial<SubscriberData>, name_on_file: string, shop: ShopInfo, rows: string[]]>([
    ['a newcomer', {}, '', everything, ['Customer Not Connected', preferences, 'Join Birthday Club', 'Join Text Club']],
    ['a member of a shop without clubs', { birthday: '04-12', cell_phone: '973-555-0188' }, 'Lee', {}, [preferences]],
    [
      'a member of every club',
      {
        birthday: '04-12',
        birth_date_display: 'April 12th',
        cell_phone: '973-555-0188',
        cell_phone_status: 'VERIFIED',
      },
      'LEE, ANN',
      everything,
      ['LEE, ANN', preferences, 'Birthday Club: April 12th | Opt-out', 'Text Club: 973-555-0188 | Opt-out'],
    ],
    [
      'a member who hasn’t accepted the invitation',
      { cell_phone: '973-555-0188', cell_phone_status: 'PENDING', opt_in_date: '12/20/2026' },
      '',
      { smstext_coupon_data: { status: '1' } },
      [
        preferences,
        'Your cell 973-555-0188 is pending verification',
        'Opt-in Invite Sent On 12/20/2026 | Cancel Invite',
      ],
    ],
  ])('%s', (_who, member, strCandidateFullName, shop_info, expected) => {
    // An empty name in the table means that no customer record is connected, which has to be
    // `null` to get the row that offers the connection.
    const customer_data = strCandidateFullName ? ({ strCandidateFullName } as CustomerData) : null;
    const known = { shop_info, customer_data, subscriber_data: member as SubscriberData };
    const actions = { go: vi.fn(), find_record: vi.fn(), leave: vi.fn(), join_text_club: vi.fn() };
    const rows = profile_rows(known, actions);
    // Joins title and action, so a missing or unexpected action fails the test as well.
    expect(rows.map(({ title, action }) => (action ? `${title} | ${action}` : title))).toEqual(expected);
  });
});
