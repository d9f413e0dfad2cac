/*
 * Changes a member's own data: clubs, profile, photo, email address, preferences and the end of
 * the account. Edits go straight onto the member and its subscriber record, where later replies
 * read them. A change of address takes two requests: the first parks the new address in
 * unverified_address, and the second writes it to the member if token and address both match.
 */
import { refuse, type Replies, type RequestContext, success } from '../contract.ts';
import { slashed, in_days } from '../dates.ts';
import { landline, secret_code } from '../samples/accounts.ts';
import { state_of, type World } from '../world.ts';
import { earn } from './rewards.ts';
import { session_of } from './session.ts';

/** The new address of the member, until they enter the token that was sent to it. */
const unverified_address = state_of<RequestContext['member'], { email: string }>(() => ({ email: '' }));

/**
 * Both leaving the club and cancelling an invite reset the member to having no number, no status
 * and no date.
 */
const leave_text_club = { cell_phone: '', cell_phone_status: '', opt_in_date: '' } as const;

function is_taken(email: string, world: World): boolean {
  return world.members.some((member) => member.email === email);
}

export const profile = {
  bithday_club_opt_out(_send, { member }) {
    Object.assign(member.subscriber, { birthday: '', birth_month: '', birth_day: '', birth_date_display: '' });
    return success({}, 'You have left the birthday club.');
  },

  text_club_opt_out(_send, { member }) {
    Object.assign(member.subscriber, leave_text_club);
    return success({}, 'You have left the text club.');
  },

  cancel_text_opt_in_invite(_send, { member }) {
    // Without this check, cancelling an invite would take a member with a verified number out of
    // the club.
    if (member.subscriber.cell_phone_status === 'VERIFIED') {
      return refuse('You have joined the text club already.', 'already_verified');
    }
    Object.assign(member.subscriber, leave_text_club);
    return success({}, 'The invitation is cancelled.');
  },

  check_phone_format: ({ phone }) =>
    landline.test(phone)
      ? refuse('This number can’t get text messages.', 'invalid_format')
      : { status: 'valid', message: '' },

  save_profile_data({ profile_data }, { member, world }) {
    const { first_name, last_name, password, password2, auto_logout, new_phone } = profile_data;
    // This precedes the first write, so a mistyped password leaves the names and the phone number
    // unsaved too.
    if (password !== password2) return refuse('Please enter the same new password twice.');
    // An empty password means that the member keeps the old one.
    if (password) member.password = password;
    const { subscriber } = member;
    // Compares with the old number, so it must run before verify_cell_phone is overwritten below.
    // A changed number becomes 'pending', a removed one gets an empty status, and an unchanged one
    // keeps the status it has.
    if (new_phone !== subscriber.verify_cell_phone) subscriber.profile_cell_status = new_phone ? 'pending' : '';
    Object.assign(subscriber, {
      first_name,
      last_name,
      name: `${first_name} ${last_name}`,
      verify_cell_phone: new_phone,
      updatedate: slashed(in_days(0)),
    });
    // Signing out comes before the token is fetched for the reply. In the reverse order the reply
    // could carry a token that has just been ended.
    if (auto_logout === '1') world.sign_out_everywhere(member);
    return success({ token: session_of(world, member).token }, 'Your profile is saved.');
  },

  upload_vehicle_owner_profile_image_webview({ profile_photo_data }, { member }) {
    // Has to be read before the new photo is stored, or the old state would be lost. Replacing a
    // photo passes 0 stars to earn, which still returns the current counts.
    const stars = member.subscriber.profile_img ? 0 : 5;
    member.subscriber.profile_img = profile_photo_data;
    return success(earn(member, stars), 'Your photo is saved.');
  },

  remove_profile_photo_or_vehicle_profile_photo(_send, { member }) {
    member.subscriber.profile_img = '';
    return success({}, 'Your photo is removed.');
  },

  send_update_email_verification_token({ update_email_data: { email } }, { member, world }) {
    if (is_taken(email, world)) return refuse('This address has an account already.');
    unverified_address(member).email = email;
    return success({}, 'We have sent you an email with a token.');
  },

  update_email({ update_email_data: { email, token } }, { member }) {
    // An address that differs from the one in the first request is refused, even with the right
    // token.
    if (token !== secret_code || unverified_address(member).email !== email) return refuse('This token isn’t right.');
    member.email = email;
    // The address is held in two places that must agree; is_taken looks at the one on the member.
    member.subscriber.email = email;
    return success({}, 'Your email address is changed.');
  },

  save_preference({ preference_data: choices }, { member }) {
    const { appt_reminders_email, ...others } = choices;
    // The request and the record use different names for this choice. It is renamed before the
    // filter below, which goes by the field names of the record.
    const known = Object.entries({ ...others, appt_reminders: appt_reminders_email });
    // The request also describes the device, which isn't part of the member's record.
    Object.assign(member.subscriber, Object.fromEntries(known.filter(([field]) => field in member.subscriber)));
    return success({}, 'Your preferences are saved.');
  },

  remove_account(_send, { member, world }) {
    world.forget_member(member.email);
    return success({}, 'Your account and your data are deleted.');
  },

  cancel_account(_send, { member, world }) {
    world.forget_member(member.email);
    return success({}, 'Your subscription is cancelled.');
  },
} satisfies Replies;
