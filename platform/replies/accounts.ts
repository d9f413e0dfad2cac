import type { Actions } from '../../src/core/server/actions.ts';
import { refuse, type Replies, type RequestContext, success } from '../contract.ts';
import {
  by_text_message,
  in_a_hurry,
  landline,
  secret_code,
  waiting_accounts,
  type WaitingAccount,
} from '../samples/accounts.ts';
import { newcomer } from '../samples/members.ts';
import type { Member } from '../samples/members.ts';
import { state_of, type World } from '../world.ts';
import { session_of } from './session.ts';

type SignupRecord = Actions['save_registration_data']['send']['sign_up_data'];

const waiting_of = state_of<World, WaitingAccount[]>(waiting_accounts);
const asked_too_early = state_of<World, Set<string>>(() => new Set());

const member_with = (world: World, email: string): Member | undefined =>
  world.members.find((member) => member.email === email);
const waiting_with = (world: World, email: string): WaitingAccount | undefined =>
  waiting_of(world).find((account) => account.email === email);

const unknown_address = 'We don’t know this email address. Please check it, or sign up.';
const wait_messages = {
  pending: 'This account is still waiting for its verification.',
  unsubscribe: 'This account was unsubscribed. Do you want to take it up again?',
};

function refuse_waiting({ id, email, fname, lname, status }: WaitingAccount) {
  return refuse(wait_messages[status], status, { email, fname, lname, subscriber_id: id });
}

function register({ email, fname, lname, password }: SignupRecord, world: World): WaitingAccount {
  const id = String(600 + waiting_of(world).length + world.members.length);
  const account = { id, email, fname, lname, password, status: 'pending' as const };
  waiting_of(world).push(account);
  return account;
}

/** Turns a waiting account into a member after the address or the number was verified. */
function activate(id: string, { world }: RequestContext) {
  const waiting = waiting_of(world);
  const account = waiting.find((other) => other.id === id);
  if (account) {
    waiting.splice(waiting.indexOf(account), 1);
    const { fname, lname, email, password } = account;
    world.members.push({ ...newcomer(id, fname, lname, email), password });
  }
  const member = world.members.find(({ subscriber }) => subscriber.id === id);
  if (!member) return refuse('We don’t know this account.');
  const { token, subscriber_id, fname, lname } = session_of(world, member);
  const session = { token, subscriber_id, fname, lname, is_subscriber_connected_with_ostres: false };
  return success(session, 'Good to have you back. Shall we set up your account?');
}

const sent = (type: 'email' | 'sms') => ({ token: 'verification', type });
const sent_message = { email: 'We have sent you an email.', sms: 'We have sent you a text message.' };

export const accounts = {
  login({ login_data: { email, password } }, { world }) {
    const waiting = waiting_with(world, email);
    if (waiting) return refuse_waiting(waiting);
    const member = member_with(world, email);
    if (!member) return refuse(unknown_address, 'member_not_found');
    if (!member.password) {
      return refuse('This account was opened with a social sign-in.', 'social_signup_empty_password');
    }
    if (member.password !== password) return refuse('This password isn’t right.');
    if (member.blocked) return refuse('Sorry! Your account is blocked.');
    return success(session_of(world, member));
  },

  checkCreateAccountSocialLogin({ login_signup_data: { email, first_name, last_name, platform } }, { world }) {
    const address = email || `${platform}-user@example.com`;
    const known = member_with(world, address);
    if (known?.blocked) return refuse('Sorry! Your account is blocked.');
    const member = known ?? {
      ...newcomer(String(700 + world.members.length), first_name, last_name, address),
      password: '',
    };
    if (!known) world.members.push(member);
    return success({ ...session_of(world, member), is_signup_case: !known });
  },

  check_email_exists({ signUpData: { email } }, { world }) {
    const waiting = waiting_with(world, email);
    if (waiting) return refuse_waiting(waiting);
    const member = member_with(world, email);
    if (member?.blocked) return refuse('Sorry! This address is blocked.');
    return member ? refuse('This address has an account already.', 'verified') : success({});
  },

  save_registration_data({ sign_up_data: signup }, { world }) {
    if (member_with(world, signup.email)) return refuse('This address has an account already.', 'verified');
    const waiting = waiting_with(world, signup.email);
    // A customer who goes back a step may save the same account again.
    if (waiting && waiting.id !== signup.subscriber_id) return refuse_waiting(waiting);
    const { id } = waiting ?? register(signup, world);
    const by_text = signup.verification_type === 'sms' || by_text_message.test(signup.email);
    return success({ ...sent(by_text ? 'sms' : 'email'), subscriber_id: id });
  },

  resend_verification({ sign_up_data: { resend_type, resend_subs_id, verification_mo } }, { world }) {
    if (!waiting_of(world).some(({ id }) => id === resend_subs_id)) return refuse('We don’t know this account.');
    const type = resend_type === 'sms' ? 'sms' : 'email';
    if (type === 'sms' && landline.test(verification_mo)) {
      return refuse('This number can’t get text messages.', 'unauth_sms_verification');
    }
    return success(sent(type), sent_message[type]);
  },

  check_user_verified({ sign_up_data: { email, resend_subs_id } }, context) {
    const early = asked_too_early(context.world);
    if (in_a_hurry.test(email) && !early.has(email)) {
      early.add(email);
      return refuse('Your email address isn’t verified yet.');
    }
    return activate(resend_subs_id, context);
  },

  verify_sms_code({ sign_up_data: { sms_verification_code, resend_subs_id } }, context) {
    return sms_verification_code === secret_code
      ? activate(resend_subs_id, context)
      : refuse('This isn’t the code that we have sent.');
  },

  activate_account_by_email({ email, verification_token, subscriber_id }, context) {
    const account = waiting_with(context.world, email);
    if (!account) return refuse(unknown_address, 'member_not_found', { email });
    return account.id === subscriber_id && verification_token === secret_code
      ? activate(account.id, context)
      : refuse('This link is no longer valid.');
  },

  forget_password_request({ forget_pass_data: { email } }, { world }) {
    const waiting = waiting_with(world, email);
    if (waiting) return refuse_waiting(waiting);
    if (!member_with(world, email)) return refuse(unknown_address, 'member_not_found');
    return success({ email, fname: '', lname: '' }, 'We have sent you an email with a token.');
  },

  forget_password_confirm: ({ forget_pass_data: { token } }) =>
    token === secret_code ? success({}, 'Now choose your new password.') : refuse('This token isn’t right.'),

  forget_password_complete({ forget_pass_data: { email, token, password, password2 } }, { world }) {
    const member = member_with(world, email);
    if (!member || token !== secret_code) return refuse('This token isn’t right.');
    if (password !== password2 || password.length < 6) return refuse('Please enter the same new password twice.');
    member.password = password;
    return success({}, 'Your new password is set.');
  },
} satisfies Replies;
