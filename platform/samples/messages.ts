/*
 * Supplies the sample inbox of one customer. Each entry goes through message, which fills the
 * fields that entries share and turns an age in days into a sent date; an entry that differs is
 * then wrapped in a second object that overrides single fields. The list is built anew on each
 * call, so the dates keep their distance from the current day.
 */
import type { InboxMessage, MessageDetails } from '../../src/messages/actions.ts';
import { in_days, slashed } from '../dates.ts';

/** A message as the platform keeps it. */
export type StoredMessage = InboxMessage & MessageDetails;

/**
 * Message unpacks this tuple by position. All three entries are strings, so two that are swapped
 * still compile and show up in the wrong place.
 */
type Words = [subject: string, link: string, text: string];

/** The place in the app that a message opens, and the ids for it. */
type Target = [name: string, ids?: Partial<MessageDetails>];

/**
 * The last parameter may be left out: the redirect is then an empty string and ids is undefined,
 * which adds nothing when spread. A target with a name alone, such as ['rewards_page'], works the
 * same way for its ids.
 */
function message(
  id: number,
  days_ago: number,
  [push_subject, push_linktitle, text]: Words,
  [app_push_link_redirect, ids]: Target = [''],
): StoredMessage {
  // Text that starts with '<' is taken as finished HTML and kept; other text is wrapped in one
  // paragraph, so 'Hello' becomes '<p>Hello</p>'. Nothing is escaped on the way. The ids are
  // spread last and would win over a field of the same name above them.
  return {
    id: String(id),
    mode: 'inbox',
    markunread: '0',
    push_subject,
    push_linktitle,
    push_content: text.startsWith('<') ? text : `<p>${text}</p>`,
    sent_date: slashed(in_days(-days_ago)),
    push_image: '',
    app_push_link_redirect,
    open_in_browser: '',
    ...ids,
  };
}

/**
 * Shared by the recall, oil, maintenance and registration messages, so that they all open the same
 * vehicle.
 */
const outback = { vehicle_profile_id: '7001' };

const winter_check = `<p>The first frost is two weeks away. We check your battery, tires, wipers and lights in 20 minutes, and you wait with a coffee.</p>
<p>Weekdays from 7:30 AM. <a href="#" data-clicktype="create_new_appt">Pick another day</a> if the mornings don’t suit you.</p>`;

/**
 * Both links carry the same visit id and differ only in data-clicktype, which tells confirming
 * from cancelling. Keep the two ids equal when the visit changes.
 */
const reminder = `<p>We expect you and your Outback. Will you come?</p>
<p><a href="#" data-clicktype="confirm_appt" data-scheduleactionid="visit-501">Yes, I will be there</a></p>
<p><a href="#" data-clicktype="cancel_appt" data-scheduleactionid="visit-501">No, cancel my appointment</a></p>`;

/** The messages of a regular of the shop, newest first. */
export function sample_messages(): StoredMessage[] {
  // Nothing sorts this list: newest first holds only because the ages are written in rising order,
  // from 0 to 200 days. Put a new message where its age belongs. Overrides such as markunread: '1'
  // or mode: 'trash' must follow the spread, or the defaults from message would replace them.
  return [
    {
      ...message(
        1,
        0,
        [
          'Your Outback is ready',
          'Pick up until 5:30 PM',
          'Front brakes are done. The old pads are in the box on your seat.',
        ],
        ['view_invoice_page'],
      ),
      markunread: '1',
    },
    {
      ...message(
        2,
        1,
        ['Closed December 24th and 25th', 'See our hours', 'We are back on Monday, December 28th at 7:30 AM.'],
        ['https://www.marlowstreet.example/hours'],
      ),
      open_in_browser: 'yes',
      markunread: '1',
    },
    message(3, 5, ['Your next visit', 'Open the appointment', reminder], ['UpcomingApptPage']),
    {
      ...message(
        4,
        12,
        ['Winter check, free for members', 'Book your winter check', winter_check],
        ['ScheduleStep1Page'],
      ),
      push_image: '/api/pictures/winter-check.svg',
    },
    message(
      5,
      14,
      ['You earned 24 stars', 'See your rewards', 'Thanks for your visit. 14 more stars take $50 off any repair.'],
      ['rewards_page'],
    ),
    message(
      6,
      14,
      ['Invoice 20418 is paid', 'Open the receipt', '$248.90 for your oil change and tire rotation.'],
      ['view_invoice_page', { invoice_id: 'inv-6001' }],
    ),
    message(
      7,
      36,
      [
        'A recall for your Outback',
        'Read the recall',
        'A control unit may cut off the fuel pump. Your dealer mends it.',
      ],
      ['SingleRecallDetailsPage', { ...outback, recall_number: 'WRB-26', campaign_number: '26V-714' }],
    ),
    message(
      8,
      40,
      ['Time for new oil', 'Reset your reminder', 'Your Outback has gone 6,000 miles since the last oil change.'],
      ['OilChangeReminderPage', outback],
    ),
    message(
      9,
      52,
      ['Due at 60,000 miles', 'See what is due', 'Spark plugs, brake fluid and a new cabin air filter.'],
      ['SingleMaintenanceScheduleDetailsPage', { ...outback, maintenance_shcedule_miles: '60000' }],
    ),
    message(
      10,
      70,
      ['$25 off your next brakes', 'Open the coupon', 'It waits in your wallet.'],
      ['UnusedCouponsPage', { coupon_id: '9001' }],
    ),
    message(
      11,
      85,
      ['Your registration ends soon', 'Set a reminder', 'We tell you in time for the next one.'],
      ['RegistrationReminderPage', outback],
    ),
    message(12, 110, ['How did we do?', 'Write a review', 'Three questions, one minute.'], ['ReviewFormStep1Page']),
    message(
      13,
      160,
      ['Chat with us', 'Join our text club', 'Luis and Priya answer from 7:30 AM.'],
      ['JoinTextClubPage'],
    ),
    {
      ...message(
        14,
        200,
        ['Summer tires are in', 'See our specials', 'Four for the price of three.'],
        ['OnlineSpecialsPage'],
      ),
      mode: 'trash',
    },
  ];
}
