import { known_phone } from '../text/format';
import type { SubscriberData } from '../server/records';

/**
 * The phone number with which a form starts: that of the text club, once it is verified, or the profile's if the member
 * has given the text club none.
 */
export function member_phone(member: SubscriberData | null): string {
  const { cell_phone, cell_phone_status, verify_cell_phone } = member ?? {};
  return known_phone((cell_phone_status === 'VERIFIED' ? cell_phone : cell_phone ? '' : verify_cell_phone) ?? '');
}
