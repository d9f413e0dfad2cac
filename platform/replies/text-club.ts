/*
 * Takes a member into the text club: check the number, save it, send a code and verify it. The
 * steps share the subscriber's verify_cell_phone, which holds the number to be confirmed until
 * verification copies it to cell_phone.
 */
import { refuse, type Replies, success } from '../contract.ts';
import { landline, secret_code } from '../samples/accounts.ts';
import { earn } from './rewards.ts';

const no_texts = 'This number can’t get text messages.';

export const text_club = {
  check_cellphone({ cellphone_data: { phone } }, { member, world }) {
    if (landline.test(phone)) return refuse(no_texts);
    // The member's own record is left out, so entering one's present number again is no conflict.
    const is_taken = world.members.some((other) => other !== member && other.subscriber.cell_phone === phone);
    return is_taken ? refuse('Another account uses this number. Is it yours?', 'verified') : success({});
  },
  save_cellphone({ cellphone_data: { phone } }, { member: { subscriber } }) {
    if (landline.test(phone)) return refuse(no_texts);
    Object.assign(subscriber, { cell_phone: phone, cell_phone_status: 'PENDING', verify_cell_phone: phone });
    return success({}, 'We have sent you an invite. Please reply JOIN to it.');
  },
  send_profile_phone_text_club_verification_code(send, { member: { subscriber } }) {
    // A request without a phone asks for another message to the number stored before.
    if ('phone' in send) subscriber.verify_cell_phone = send.phone;
    return subscriber.verify_cell_phone
      ? success({}, 'We have sent you a text message.')
      : refuse('Please enter your cell number first.', 'empty_cell_phone');
  },
  verify_profile_phone_text_club_verification_code({ sms_verification_code }, { member }) {
    if (sms_verification_code !== secret_code) return refuse('This code isn’t right.', 'code_not_found');
    const { subscriber } = member;
    // Read this before the assignment below sets chat_id. Afterwards it would be true for
    // everyone, and the 5 stars for joining would never be earned.
    const has_joined = !!subscriber.chat_id;
    const phone = subscriber.verify_cell_phone;
    Object.assign(subscriber, { cell_phone: phone, cell_phone_status: 'VERIFIED', chat_id: `chat-${subscriber.id}` });
    return success(earn(member, has_joined ? 0 : 5), 'Welcome to our text club!');
  },
} satisfies Replies;
