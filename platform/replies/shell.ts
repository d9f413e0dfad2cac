/*
 * Turns web links into app screens, stores the push value and tells whether the member can chat.
 * The link handler works on the URL alone, while the other two use the subscriber that session.ts
 * and text-club.ts also read and write.
 */
import { refuse, type Replies, success } from '../contract.ts';

/** The app's screens for pages of the shop's web site, by the last part of their path. */
const screens: Partial<Record<string, string>> = {
  appointment: 'create_appt',
  'request-appointment': 'create_appt',
  signin: 'login',
  signup: 'signup',
  specials: 'special',
  reviews: 'reviews',
  faqs: 'faqs',
  'our-team': 'our_team',
  'contact-us': 'contact_us',
  rewards: 'rewards',
  rebates: 'rebates',
  memberships: 'memberships',
  makepayment: 'makepayment',
  payinvoice: 'payinvoice',
};

export const shell = {
  parse_deeplink_url({ url }) {
    const { pathname, searchParams } = new URL(url, 'https://www.marlowstreet.example');
    // Splitting leaves empty pieces, which findLast skips: "/specials/" gives "specials" and so
    // the screen "special". A bare "/" gives '', which matches no screen and opens outside the
    // app.
    const matched_deeplink_type = screens[pathname.split('/').findLast(Boolean) ?? ''];
    return matched_deeplink_type
      ? success({
          matched_deeplink_type,
          matched_deeplink_data: { invoice_key: searchParams.get('s') ?? '', mode: searchParams.get('mode') ?? '' },
        })
      : success({ open_as_external: true });
  },
  save_push_notification_value({ push_data: { token, push_value } }, { member: { subscriber } }) {
    // Only push_value is kept, and the next session reply carries it. The token is just echoed.
    subscriber.push_value = push_value;
    return success({ token, push_value, subscriber_id: subscriber.id });
  },
  check_subscriber_text_club_joined(_send, { member: { subscriber } }) {
    if (subscriber.chat_id) return success({ chat_id: subscriber.chat_id });
    return subscriber.cell_phone
      ? refuse('Please reply JOIN to the text message that we have sent you.', 'pending_text_club')
      : refuse('Join our text club first, then we can chat here.', 'empty_text_club');
  },
} satisfies Replies;
