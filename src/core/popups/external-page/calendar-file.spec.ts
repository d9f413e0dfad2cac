/*
 * Pins down how calendar text becomes an appointment: which moment each form of start line means,
 * how the fields are unescaped and mapped, and when there is no appointment at all. Every case
 * passes through the one exported parser, so zone arithmetic and line handling are tested only by
 * their results.
 */
import { parseICSData } from './calendar-file';

/**
 * Returns lines, not text, so that a test can put other blocks before the event and choose the
 * line end itself.
 */
const file = (...lines: string[]) => ['BEGIN:VCALENDAR', 'BEGIN:VEVENT', ...lines, 'END:VEVENT', 'END:VCALENDAR'];
/**
 * Date reads a time without an offset as local, so these expectations hold in whatever zone the
 * tests run.
 */
const local = (time: string) => new Date(time).toISOString();

describe('an appointment from a calendar file', () => {
  // New York is five hours behind UTC in January and four in July, so 09:00 there is 14:00 and
  // then 13:00. Paris skips from 02:00 to 03:00 on that March night; 03:30 is already at +02:00,
  // which gives 01:30 UTC.
  test.each([
    ['in UTC', 'DTSTART:20270105T140000Z', '2027-01-05T14:00:00.000Z'],
    ['on the clocks of this device', 'DTSTART:20270105T140000', local('2027-01-05T14:00:00')],
    ['in winter in a zone of its own', 'DTSTART;TZID=America/New_York:20270105T090000', '2027-01-05T14:00:00.000Z'],
    ['in summer there', 'DTSTART;TZID="America/New_York":20270705T090000', '2027-07-05T13:00:00.000Z'],
    ['just after the clocks changed', 'DTSTART;TZID=Europe/Paris:20270328T033000', '2027-03-28T01:30:00.000Z'],
    ['in an unknown zone', 'DTSTART;TZID=Shop Time:20270105T090000', local('2027-01-05T09:00:00')],
    ['for the whole day', 'DTSTART;VALUE=DATE:20270105', local('2027-01-05T00:00:00')],
  ])('given %s starts at the right moment', (_how, line, start) => {
    expect(parseICSData(file(line).join('\n'))?.appt_start_date_time_for_js).toBe(start);
  });

  // The reminder's description comes after the event's and would win, as the parser takes the last
  // match, if its block weren't removed first. The folded line starts with two blanks: one belongs
  // to the fold, the other stays as the space in "every one".
  test('has all that the shop has written, whatever the line ends', () => {
    const lines = [
      'BEGIN:VTIMEZONE',
      'DTSTART:19701101T020000',
      'END:VTIMEZONE',
      ...file(
        'SUMMARY:Oil change\\, tire rotation',
        'LOCATION:218 Marlow Street\\, Maplewood',
        'DESCRIPTION:Bring your key.\\nWe open at eight and have coffee for every',
        '  one who waits.',
        'URL;VALUE=URI:https://www.marlowstreet.example/visit/7',
        'DTSTART:20270105T140000Z',
        'DTEND:20270105T153000Z',
        'BEGIN:VALARM',
        'DESCRIPTION:Reminder',
        'END:VALARM',
      ),
    ];
    const appointment = {
      calendar_event_name: 'Oil change, tire rotation',
      event_location: '218 Marlow Street, Maplewood',
      calendar_event_description: 'Bring your key.\nWe open at eight and have coffee for every one who waits.',
      shop_url: 'https://www.marlowstreet.example/visit/7',
      appt_start_date_time_for_js: '2027-01-05T14:00:00.000Z',
      appt_end_date_time_for_js: '2027-01-05T15:30:00.000Z',
    };
    expect(parseICSData(lines.join('\n'))).toEqual(appointment);
    expect(parseICSData(lines.join('\r\n'))).toEqual(appointment);
  });

  // "tomorrow" doesn't fit the date pattern, so the parts stay empty and the resulting date is
  // invalid.
  test.each([
    ['no start', 'SUMMARY:Oil change'],
    ['a broken start', 'DTSTART:tomorrow'],
  ])('is null with %s', (_what, line) => {
    expect(parseICSData(file(line).join('\n'))).toBeNull();
  });
});
