import type { CalendarRecord } from '../../server/records';

const hour = 60 * 60 * 1000;

/** Reads the appointment in a calendar file (iCalendar); null when it has no start. */
export function parseICSData(file: string): CalendarRecord | null {
  const text = file
    .replaceAll('\r\n', '\n')
    // A long line continues after a line break and a blank.
    .replace(/\n[ \t]/g, '')
    // Time zones and reminders have starts and descriptions of their own.
    .replace(/^BEGIN:(VTIMEZONE|VALARM)$[^]*?^END:\1$/gm, '');
  /** A line reads "SUMMARY:Oil change" or "DTSTART;TZID=America/New_York:20270105T090000". */
  const read = (name: string) => {
    const [, parameters = '', value = ''] =
      [...text.matchAll(new RegExp(`^${name}(;[^:\n]*)?:(.*)$`, 'gm'))].at(-1) ?? [];
    return { value: value.trim(), zone: /;TZID="?([^";]+)/.exec(parameters)?.[1] };
  };
  const words = (name: string) =>
    read(name).value.replace(/\\(.)/g, (_escape, sign: string) => (sign === 'n' || sign === 'N' ? '\n' : sign));

  const start = formatICSToJS(read('DTSTART'));
  if (!start) return null;
  const end = formatICSToJS(read('DTEND')) ?? new Date(start.getTime() + hour);
  return {
    calendar_event_name: words('SUMMARY'),
    event_location: words('LOCATION'),
    calendar_event_description: words('DESCRIPTION'),
    shop_url: read('URL').value,
    appt_start_date_time_for_js: start.toISOString(),
    appt_end_date_time_for_js: end.toISOString(),
  };
}

/** "20270105T140000Z" is in UTC. Without the Z it is local time in the given zone, or else on this device. */
function formatICSToJS({ value, zone }: { value: string; zone?: string }): Date | null {
  const [, year = '', month = '', day = '', hours = '00', minutes = '00', seconds = '00', utc = ''] =
    /^(\d{4})(\d\d)(\d\d)(?:T(\d\d)(\d\d)(\d\d)(Z?))?$/.exec(value) ?? [];
  const clock = `${year}-${month}-${day}T${hours}:${minutes}:${seconds}`;
  const time = new Date(clock + (utc || offset_of(zone, clock)));
  return isNaN(time.getTime()) ? null : time;
}

/** The zone's offset from UTC at this local time: "-05:00". Empty for an unknown zone. */
function offset_of(zone: string | undefined, clock: string): string {
  if (!zone) return '';
  try {
    const clocks = new Intl.DateTimeFormat('en', { timeZone: zone, timeZoneName: 'longOffset' });
    const offset_at = (time: string) => clocks.format(new Date(time)).split('GMT')[1] || 'Z';
    // Computed twice, as the clocks may change between the first guess and the moment itself.
    return offset_at(clock + offset_at(`${clock}Z`));
  } catch {
    return '';
  }
}
