/*
 * Gathers the numbers the app shows for a member: stored balances, plus unread totals counted
 * afresh from messages, chat and coupons on each call.
 */
import type { Member } from '../samples/members.ts';
import { unread_chat } from './chat.ts';
import { coupons_of } from './coupons.ts';
import { messages_of } from './messages.ts';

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
  // Joins both fields to test them at once: mode 'inbox' with markunread '1' gives 'inbox1', so
  // unread messages outside the inbox don't count.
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
