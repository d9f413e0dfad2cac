/*
 * Answers sign-in replays, sign-out and the counters and offers that a signed-in app asks for. The
 * stored member goes through session_of, which registers the sign-in with the world and merges
 * subscriber, customer and count fields into one reply. The other handlers read the same member.
 */
import type { SessionReply } from '../../src/core/server/records.ts';
import { refuse, type Replies, type RequestContext, success, type Written } from '../contract.ts';
import { garage_of } from '../garage/garage.ts';
import { read_chat } from '../talk/chat.ts';
import { member_counts, unread_counts } from '../talk/counts.ts';
import type { Member } from '../samples/members.ts';
import type { World } from '../world.ts';

/** The reply to every kind of sign-in. */
export function session_of(world: World, member: Member, location_id = '0'): Written<SessionReply> {
  // The member counts are spread last in the reply, so a count wins over a field of the same name
  // above it.
  const { subscriber, customer } = member;
  return {
    token: world.sign_in(member),
    subscriber_id: subscriber.id,
    customer_id: subscriber.customer_id,
    fname: subscriber.first_name,
    lname: subscriber.last_name,
    push_value: subscriber.push_value,
    subscriber_data: {
      ...subscriber,
      // A shop with one location uses "0", whatever is in its accounts.
      location_id: location_id === '0' ? '1' : location_id,
      is_standalone_vehicle_profile_available: garage_of(member).profiles.some(({ vehicle_id }) => !vehicle_id),
    },
    customer_data: customer,
    twilio_user_token: `chat-${subscriber.id}`,
    ...member_counts(member),
  };
}

function sign_in_again(_send: null, { member, world, location_id }: RequestContext) {
  // This check comes before session_of, because building that reply already calls world.sign_in. A
  // blocked member gets no token.
  if (member.blocked) return refuse('Sorry! Your account is blocked.', 'blocked');
  return success(session_of(world, member, location_id));
}

export const session = {
  auto_login: sign_in_again,
  lite_auto_login: sign_in_again,
  logout: () => success({}, 'You are signed out. See you soon!'),
  remove_device_entry_from_location: () => success({}),
  // A coupon is offered as long as the data it rewards is absent: a stored birthday or cell phone
  // turns its flag to 0.
  get_subs_earned_offer_list: (_send, { member }) =>
    success({
      already_earned_offer_data: {
        is_show_signup_coupon: 0,
        is_show_birthday_coupon: member.subscriber.birthday ? 0 : 1,
        is_show_reward_coupon: 1,
        is_show_facebook_coupon: 1,
        is_show_smstext_coupon: member.subscriber.cell_phone ? 0 : 1,
        is_show_rebate: 1,
        is_show_membership: 1,
      },
    }),
  get_subs_cust_all_unread_count_and_read_latest_msg({ log_id }, { member }) {
    // The chat is read before the counts are taken, so the reply reflects the reading.
    if (log_id) read_chat(member);
    return success(unread_counts(member));
  },
} satisfies Replies;
