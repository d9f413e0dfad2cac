/*
 * Answers what a member asks about referral codes, and saves a birthday, which earns stars the
 * first time only.
 */
import { refuse, type Replies, success } from '../contract.ts';
import { earn } from './rewards.ts';

export const codes_clubs = {
  check_referral_code_assigned(_send, { member }) {
    const { is_code_assigned, referral_reward_status } = member.subscriber;
    return success({ is_code_assigned, referral_reward_status });
  },

  update_birthdate({ birthdate_data: { birth_date } }, { member: { subscriber }, member }) {
    const [month = '', day = ''] = birth_date.split('/');
    // 2024 is a leap year, so 02/29 passes. For 02/30 the date either rolls over into March or is
    // invalid; its day isn't 30 in both cases, and the reply is a refusal.
    const date = new Date(`2024-${month}-${day}T12:00`);
    if (date.getDate() !== Number(day)) return refuse('Please enter valid birth date.');
    // A birthday already on file can be changed, but earns nothing more.
    const stars = subscriber.birthday ? 0 : 5;
    const birth_date_display = date.toLocaleDateString('en-US', { month: 'long', day: 'numeric' });
    Object.assign(subscriber, {
      birthday: `${month}-${day}`,
      birth_month: month,
      birth_day: day,
      birth_date_display,
    });
    return success(earn(member, stars), 'Welcome to the birthday club!');
  },
} satisfies Replies;
