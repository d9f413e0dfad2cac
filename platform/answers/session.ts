import type { SessionReply } from '../../src/core/records.ts';
import { type Answers, refuse, success, type Visit } from '../contract.ts';
import { garage_of } from '../garage/garage.ts';
import { read_chat, unread_chat } from './chat.ts';
import { coupons_of } from './coupons.ts';
import { messages_of } from './messages.ts';
import type { Member, World } from '../world.ts';

/** What the platform answers to every way of signing in. */
export function session_of(world: World, member: Member, location_id = '0'): SessionReply {
  const { subscriber, customer } = member;
  return {
    token: world.sign_in(member),
    subscriber_id: subscriber.id,
    customer_id: subscriber.customer_id,
    fname: subscriber.first_name,
    lname: subscriber.last_name,
    greeting_str: '',
    push_value: subscriber.push_value,
    subscriber_data: {
      ...subscriber,
      location_id,
      is_standalone_vehicle_profile_available: garage_of(member).profiles.some(({ vehicle_id }) => !vehicle_id),
    },
    customer_data: customer,
    twilio_user_token: `chat-${subscriber.id}`,
    ...member_counts(member),
  };
}

export function member_counts(member: Member) {
  return {
    reward_star_count: member.reward_stars,
    available_rebate_balance: member.rebate,
    available_unlock_rebate_balance: member.locked_rebate,
    ...unread_counts(member),
  };
}

export function unread_counts(member: Member) {
  const { open_invoices } = member;
  const unread_messages = messages_of(member).filter(({ mode, markunread }) => mode + markunread === 'inbox1').length;
  const unread_chat_msg_count = unread_chat(member);
  return {
    unread_msg_count: unread_messages,
    unread_chat_msg_count,
    total_unread_count: unread_messages + unread_chat_msg_count,
    open_invoice_count: open_invoices,
    unread_coupon_count: coupons_of(member).filter(({ unread }) => unread === '1').length,
  };
}

function sign_in_again(_send: null, { member, world, location_id }: Visit) {
  if (member.blocked) return refuse('Sorry! Your account is blocked.', 'blocked');
  return success(session_of(world, member, location_id));
}

export const session: Answers = {
  auto_login: sign_in_again,
  lite_auto_login: sign_in_again,
  logout: () => success({}, 'You are signed out. See you soon!'),
  remove_device_entry_from_location: () => success({}),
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
    if (log_id) read_chat(member);
    return success(unread_counts(member));
  },
};
