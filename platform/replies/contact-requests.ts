/*
 * Takes the contact form from members and guests and picks the thanks by subject; a member can
 * earn stars with it.
 */
import { refuse, type Replies, success } from '../contract.ts';
import { earn } from './rewards.ts';

const thanks = {
  question: 'Thank you for your question! We will answer it soon.',
  quote: 'Thank you! We will send you a quote soon.',
};

export const contact_requests = {
  save_contact_us_form({ contact_us_data }, { visitor }) {
    const { contact_subject, contact_text, is_request_referral_code_case } = contact_us_data;
    if (contact_subject === 'question' && !contact_text) return refuse('Please tell us what we can do for you.');
    // For a guest, or with no value set, Number(undefined) is NaN, which becomes 0 here.
    const stars = Number(visitor?.subscriber.request_referral_codes_earn_star_val) || 0;
    const earned = visitor && is_request_referral_code_case ? earn(visitor, stars) : {};
    return success(earned, thanks[contact_subject]);
  },
} satisfies Replies;
