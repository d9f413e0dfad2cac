import { in_days, slashed } from '../dates.ts';
import type { Member } from './members.ts';

/** Somebody in the shop's own records. */
interface CustomerRecord {
  id: string;
  name: string;
  last_visited: string;
  /** The address of their account. */
  email?: string;
  /** The shop is certain that this is the member, and asks for no phone number. */
  is_certain?: boolean;
}

const others: CustomerRecord[] = [
  { id: '20417', name: 'Dana Whitlock', last_visited: slashed(in_days(-40)), email: 'dana@example.com' },
  { id: '20522', name: 'Dana R. Whitlock', last_visited: slashed(in_days(-2750)) },
  { id: '20733', name: 'Daniel Whitlock', last_visited: '' },
];

/** The shop has a record of every new member, and one of a namesake. */
export function sample_customers({ subscriber, email }: Member): CustomerRecord[] {
  const { id, first_name, last_name } = subscriber;
  const own = { id: `3${id}`, name: `${first_name} ${last_name}`, last_visited: slashed(in_days(-12)), email };
  const namesake = { id: `4${id}`, name: `${first_name} A. ${last_name}`, last_visited: '', is_certain: true };
  return [...(others.some((other) => other.email === email) ? [] : [own, namesake]), ...others];
}
