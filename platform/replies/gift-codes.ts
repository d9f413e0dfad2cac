/*
 * Keeps a member's gift codes and the history of each: sent to a friend, activated, rewarded. The
 * codes start as samples, provided that the member has been assigned codes, and share_gift_code
 * then changes them in place. Lists, details and histories read the same objects, so a shared code
 * moves from one list to the other and its history grows.
 */
import type { GiftCodeHistoryItem, ReferralCode } from '../../src/codes_clubs/actions.ts';
import { refuse, type Replies, success } from '../contract.ts';
import { in_days, slashed } from '../dates.ts';
import type { Member } from '../samples/members.ts';
import { state_of } from '../world.ts';
import { earn } from './rewards.ts';
import { page_of } from '../page-of.ts';

/**
 * The history travels with its code, so get_voucher_code_data sends it along too.
 */
interface GiftCode extends ReferralCode {
  history: GiftCodeHistoryItem[];
}

/**
 * Every history entry starts from these blanks and fills in only the fields of its own event.
 */
const nothing: GiftCodeHistoryItem = {
  friend_email: '',
  friend_phone: '',
  friend_name: '',
  sent_date: '',
  status: '',
  sms_status: '',
  activation_date: '',
  code_activated_by_name: '',
  reward_added_date: '',
  coupon_id: '',
};

/**
 * The history decides the defaults: with entries a code is "shared", without any "not_shared".
 * Since more is spread last, a sample can override each of them.
 */
function gift_code(id: string, code: string, more: Partial<GiftCode> = {}): GiftCode {
  const history = more.history ?? [];
  // The last shared date comes from the first entry that has a sent date. For 7104 the activation
  // in front has none, so the date of the message 33 days ago is taken.
  return {
    id,
    code,
    deal_title: '$20 Off Your First Visit',
    voucher_code_image: '/api/pictures/disc.svg',
    header_image: '/api/pictures/disc.svg',
    last_shared_date: history.find(({ sent_date }) => sent_date)?.sent_date ?? '',
    last_activation_date: '',
    last_code_activated_by_name: '',
    reward_added_date: '',
    share_content: `Take $20 off your first visit at Marlow Street Auto with my gift code ${code}.`,
    share_subject: '$20 off your first visit',
    voucher_page_type: history.length ? 'shared' : 'not_shared',
    is_reward_star_earned: false,
    history,
    ...more,
  };
}

/**
 * Days are counted from today, so past ones are negative. The address is made from the name:
 * "Marcus Hill" gives marcus.hill at the example domain.
 */
const by_email = (name: string, days: number): GiftCodeHistoryItem => ({
  ...nothing,
  friend_name: name,
  friend_email: `${name.toLowerCase().replace(' ', '.')}@example.com`,
  sent_date: slashed(in_days(days)),
  status: 'delivered',
});

/** Gift codes in each state: not shared, shared, activated, and rewarded. */
function sample_codes(): GiftCode[] {
  const activated = slashed(in_days(-30));
  const rewarded = slashed(in_days(-45));
  // Shared by the two activated codes; 7105 replaces the name with its own after the spread.
  const with_friend = { last_activation_date: activated, last_code_activated_by_name: 'Tom' };
  const text: GiftCodeHistoryItem = {
    ...nothing,
    friend_name: 'June Park',
    friend_phone: '973-555-0117',
    sent_date: slashed(in_days(-9)),
    sms_status: 'pending',
  };
  return [
    gift_code('7101', 'DANA-7K4Q'),
    gift_code('7102', 'DANA-2M9X'),
    gift_code('7103', 'DANA-5R1C', { history: [by_email('Marcus Hill', -4), text] }),
    gift_code('7104', 'DANA-8T3W', {
      ...with_friend,
      history: [{ ...nothing, activation_date: activated, code_activated_by_name: 'Tom' }, by_email('Tom Ferris', -33)],
    }),
    gift_code('7105', 'DANA-4H6P', {
      ...with_friend,
      last_code_activated_by_name: 'Ada',
      reward_added_date: rewarded,
      history: [
        { ...nothing, reward_added_date: rewarded, code_activated_by_name: 'Ada', coupon_id: '9001' },
        by_email('Ada Novak', -60),
      ],
    }),
  ];
}

const codes_of = state_of<Member, GiftCode[]>(({ subscriber }) =>
  subscriber.is_code_assigned === '1' ? sample_codes() : [],
);

const gone = () => refuse('Sorry! This gift code is no longer available.');

export const gift_codes = {
  get_referral_code_list({ mode, ...paging }, { member }) {
    // Activated and rewarded codes have no mode of their own: their history makes them "shared",
    // so they are listed there.
    const codes = codes_of(member).filter(({ voucher_page_type }) => voucher_page_type === mode);
    return success(page_of(codes, paging, 'referrals_code_list_data', 'is_more_code'));
  },

  get_voucher_code_data({ voucher_code_id }, { member }) {
    const code = codes_of(member).find(({ id }) => id === voucher_code_id);
    return code ? success({ referrals_code_data: code }) : gone();
  },

  get_gift_code_history({ voucher_code_id, ...paging }, { member }) {
    // An unknown code gives an empty page here, not a refusal.
    const { history = [] } = codes_of(member).find(({ id }) => id === voucher_code_id) ?? {};
    return success(page_of(history, paging, 'gift_code_history_data', 'is_more_gift_code_history'));
  },

  share_gift_code({ voucher_id, name, email, phone, invite_method }, { member }) {
    const code = codes_of(member).find(({ id }) => id === voucher_id);
    if (!code) return gone();
    // A shared code can be sent again, to the same friend or another, until somebody activates it.
    if (code.last_activation_date) return refuse('This code has already been activated.');
    const sent_date = slashed(in_days(0));
    const sent = { ...nothing, friend_name: name, friend_email: email, friend_phone: phone, sent_date };
    // Only the status of the channel that was used is set; every method but "email" counts as a
    // text message. The newest entry goes to the front, where lists begin.
    code.history.unshift(
      invite_method === 'email' ? { ...sent, status: 'pending' } : { ...sent, sms_status: 'pending' },
    );
    // A code earns stars for its first sharing in the app only. This must be read before the next
    // statement sets the flag, or no sharing would earn any.
    const stars = code.is_reward_star_earned ? 0 : Number(member.subscriber.share_referral_codes_earn_star_val ?? 0);
    Object.assign(code, { last_shared_date: sent_date, voucher_page_type: 'shared', is_reward_star_earned: true });
    return success(earn(member, stars), `Your gift code is on its way to ${name}.`);
  },
} satisfies Replies;
