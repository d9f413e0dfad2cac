/*
 * Builds the rows of a chat between a member and the shop's staff, each paired with the time from
 * which it is shown. `entry` makes every row, and `event` goes through it to make a notice that
 * belongs to neither side. All rows take their ids from one counter in the module, so the ids rise
 * in the order in which rows are made. The prepared chat is therefore created oldest first, with
 * every time counted back from a single reading of the clock.
 */
import type { ChatLogItem } from '../../src/messages/chat/actions.ts';

/**
 * Somebody on the staff. Only the name and the photo are copied into a row.
 */
interface Person {
  /** Their id at the chat service. */
  identity: string;
  first_name: string;
  name: string;
  photo: string;
}

export const luis: Person = {
  identity: 'staff-luis',
  first_name: 'Luis',
  name: 'Luis Moreno',
  photo: '/api/pictures/luis.svg',
};
export const priya: Person = {
  identity: 'staff-priya',
  first_name: 'Priya',
  name: 'Priya Nair',
  photo: '/api/pictures/priya.svg',
};

/** A row that the chat shows from a certain time on. */
export interface ChatEntry {
  /**
   * Milliseconds since 1970, the same moment that the row holds as text in `date_time`.
   */
  at: number;
  row: ChatLogItem;
}

const minute = 60_000;
const day = 24 * 60 * minute;
/**
 * Shared by all chats and never set back, so a second call of `sample_chat` gets new ids instead
 * of repeating the first ones.
 */
let entries = 0;

/** A message of the staff, or of the member if no staff is given. */
export function entry(at: number, note: string, staff?: Person, more: Partial<ChatLogItem> = {}): ChatEntry {
  // Counts up before reading, so the first row is "1", with "chat-1" as its unique id.
  const id = String(++entries);
  // With no staff given, the names fall back to empty strings and the row counts as the member's.
  // `more` comes last and can replace any field, which `event` depends on.
  const row: ChatLogItem = {
    unique_id: `chat-${id}`,
    log_id: id,
    sms_record_id: '',
    note,
    log_history_name: '',
    staff_name: staff?.name ?? '',
    avatar_image: staff?.photo ?? '',
    log_history_date_time: written_time(new Date(at)),
    date_time: String(at),
    is_chat_thread: true,
    is_allowed_copy: true,
    is_staff_reply: !!staff,
    is_customer_reply: !staff,
    ...more,
  };
  return { at, row };
}

/** "Luis joined the chat" */
export function event(at: number, log_history_name: string, more: Partial<ChatLogItem>): ChatEntry {
  // `entry` without staff would mark the row as the member's reply, so this turns that off.
  // `is_staff_reply` is already false, which leaves the row on neither side. `more` still wins,
  // and may fill in the note that is passed empty here.
  const row = { log_history_name, is_special_log: true, is_customer_reply: false };
  return entry(at, '', undefined, { ...row, ...more });
}

/** "9:12 AM" today, and with the day for earlier times */
function written_time(time: Date): string {
  // Compares calendar days in local time, not a span of 24 hours: at 12:20 AM, a message from 48
  // minutes ago already gets its date. The text is written once and doesn't change when the day
  // does.
  const of_today = time.toDateString() === new Date().toDateString();
  // Hides the module's `day` constant inside this function. An empty object adds no date parts, so
  // only the time is left.
  const day = of_today ? {} : ({ month: 'short', day: 'numeric' } as const);
  return time.toLocaleString('en-US', { ...day, hour: 'numeric', minute: '2-digit' });
}

/** The work, a question and its answer for each earlier visit, the latest first. */
const earlier_visits = [
  ['oil change', 'Can I drop the key off tonight?', 'Yes, use the slot beside the door.'],
  ['wiper blades', 'Do the new ones work with the rear camera?', 'They do. We clean the lens too.'],
  ['battery', 'It was slow to start again this morning.', 'We’ll test it while you wait.'],
  ['tire rotation', 'Is ten minutes early all right?', 'Any time after eight.'],
  ['inspection', 'Do you need the registration?', 'Only a picture of it. You can send it right here.'],
  ['air filter', 'How long does it take?', 'A quarter of an hour.'],
  ['coolant check', 'The light went off by itself.', 'Bring it in all the same, it’s free.'],
  ['brake fluid', 'Could you do it on a Saturday?', 'We open at nine on Saturdays.'],
  ['alignment', 'It pulls to the left since the winter.', 'Then we’ll look at the tires first.'],
  ['oil change', 'Which oil do you use?', 'Full synthetic, 0W-20.'],
  ['spark plugs', 'Is it worth it at 60,000 miles?', 'It’s in the book, and you’ll feel it.'],
  ['first visit', 'Do you take walk-ins?', 'Always. Coffee is on us.'],
] as const;

/** The chat of a regular of the shop, the oldest message first. */
export function sample_chat(): ChatEntry[] {
  // Read once, so that the gaps between the messages come out exact.
  const now = Date.now();
  // The copy is needed because `reverse` changes its array in place, and the constant is
  // read-only. Turning it round puts the oldest visit first, so that ids and times rise together.
  const earlier = [...earlier_visits].reverse().flatMap(([work, question, answer], at) => {
    // Visits lie 40 days apart. With 12 of them, index 0 starts 480 days ago and index 11 starts
    // 40 days ago, well before the messages below.
    const start = now - (earlier_visits.length - at) * 40 * day;
    return [
      entry(start, `You’re booked for your ${work}.`, priya),
      entry(start + 3 * minute, question),
      entry(start + 5 * minute, answer, priya),
      entry(start + 6 * minute, 'Thanks!'),
    ];
  });
  // Has to stay sorted by time when rows are added: 2 days ago, then 48, 47, 39, 38, 35 and 34
  // minutes ago.
  return [
    ...earlier,
    entry(now - 2 * day, 'Here is the estimate for your brakes, and our card for your contacts.', priya, {
      sms_files_data: [
        { file_type: 'pdf', url: '/api/pictures/invoice.pdf' },
        { file_type: 'vcf', url: 'https://www.marlowstreet.example/marlow-street.vcf' },
      ],
    }),
    event(now - 48 * minute, 'Luis joined the chat', { is_staff_tagged: true }),
    entry(
      now - 47 * minute,
      'Good morning Dana. Your front pads are down to 2 mm, that’s the red strip. The rotors have a lip too.',
      luis,
      { sms_files_data: [{ file_type: 'image', url: '/api/pictures/pad-photo.svg', dheight: '154' }] },
    ),
    entry(now - 39 * minute, 'Can I still drive to Boston on Thursday?'),
    entry(now - 38 * minute, 'I wouldn’t. We can fit both today and you’d have it back by 5.', luis),
    entry(now - 35 * minute, 'Then please go ahead.'),
    event(now - 34 * minute, 'Visit added to the schedule', {
      note: 'Front brake pads and rotors, today until 5 PM',
      staff_name: luis.name,
      avatar_image: luis.photo,
      sms_files_data: [{ file_type: 'pdf', url: '/api/pictures/invoice.pdf' }],
    }),
  ];
}

/** The staff's answers, in turn. */
export const staff_answers = [
  'Will do. I’ll write to you as soon as it’s on the lift.',
  'Let me check with the workshop. One moment, please.',
  'That’s fine with us. See you then!',
  'Good question. Call us at 973-555-0142, or have a look at www.marlowstreet.example/faqs',
];
