/*
 * Runs `SessionStart.start` for the ways to sign in and checks the token, the page that opens, the
 * saved login source and what the device remembers. Each test begins with Dana's session in the
 * keychain and ends as Nina, so leftovers of the previous member show up. Navigation and greeting
 * only write to `opened`, while the session and the remembered user are the real services.
 */
import { TestBed } from '@angular/core/testing';

import { Addresses } from '../../core/pages/addresses';
import { ApplicationStorageService } from '../../core/device/application-storage';
import { CommonService } from '../../core/common';
import { Pages } from '../../core/pages/pages';
import { SessionReply } from '../../core/server/records';
import { RememberedUser } from './remembered-user';
import { SessionStart, SignInMethod } from './session-start';
import { Welcome } from './welcome';

const session = { token: 'token-nina', subscriber_id: '502' };
/**
 * `subscriber_data` decides the path in `start`: with it the whole reply is adopted, without it,
 * as in `session`, only token and id.
 */
const reply = { ...session, subscriber_data: { email: 'nina@example.com', location_id: '0' } } as SessionReply;

const yes = { is_remember_me: true, is_touch_id: true };
const no = { is_remember_me: false, is_touch_id: false };

describe('a session begins', () => {
  const opened: string[] = [];
  let common: CommonService;

  beforeEach(() => {
    localStorage.clear();
    // Emptied in place, since the array is shared by all tests.
    opened.length = 0;
    // Dana was signed in before, by face.
    localStorage.setItem('stand-in:biometry', 'face');
    // Has to be there before the services are created, as the keychain is first checked at that
    // moment.
    localStorage.setItem('stand-in:keychain', '{"auth_token":"token-dana","subscriber_id":"501"}');
    TestBed.configureTestingModule({
      providers: [
        { provide: Pages, useValue: { go: (page: string) => opened.push(page) } },
        { provide: Addresses, useValue: { open: (address: string) => opened.push(address) } },
        { provide: Welcome, useValue: { greet: () => opened.push('a greeting') } },
      ],
    });
    common = TestBed.inject(CommonService);
    common.previous_user_data = { email: 'dana@example.com', profile_img: '' };
    // Only sign-in by e-mail opens this page; the other methods go to '/member-home'.
    common.redirect_private_page_data = '/coupon-detail?coupon_id=5';
  });

  /** The session in the keychain, and the name on the sign-in page. */
  const saved = () => ({
    face: localStorage.getItem('stand-in:keychain')?.match(/token-\w+/)?.[0],
    name: common.previous_user_data?.email,
  });

  // `on_device` and `at_signup` differ so that a method reading the wrong one fails. In the second
  // row the device says no, so `{}` is expected: Dana's name and session are gone, and `toEqual`
  // treats undefined properties as absent. A password reset ends the same way although both say
  // yes, because its rule turns both choices off.
  it.each<
    [method: SignInMethod, on_device: object, at_signup: object, source: string | null, expected: object, opens: string]
  >([
    ['email', yes, no, 'normal', { face: 'token-nina', name: 'nina@example.com' }, '/coupon-detail?coupon_id=5'],
    ['email', no, yes, 'normal', {}, '/coupon-detail?coupon_id=5'],
    ['touch_id', yes, no, null, { face: 'token-nina', name: 'nina@example.com' }, '/member-home'],
    ['social', { ...yes, is_touch_id: false }, yes, 'social', { name: 'nina@example.com' }, '/member-home'],
    ['password_reset', yes, yes, 'normal', {}, '/member-home'],
    ['mailed_link', yes, no, 'normal', { face: 'token-nina', name: 'nina@example.com' }, '/member-home'],
  ])('by %s', async (method, on_device, at_signup, source, expected, opens) => {
    Object.assign(common, on_device);
    Object.assign(common.signupData, at_signup);
    await TestBed.inject(SessionStart).start(method, reply);

    expect(common.token).toBe('token-nina');
    expect(opened).toEqual([opens]);
    // `start` returns before the keychain is done, so the result has to be waited for.
    await vi.waitFor(() => expect(saved()).toEqual(expected));
    expect(await TestBed.inject(ApplicationStorageService).get('login_source_data_key')).toBe(source);
  });

  // A row without `face` expects an empty keychain.
  it.each<[method: SignInMethod, at_signup: object, source: string | null, face?: string]>([
    ['signup', yes, 'normal', 'token-nina'],
    ['signup', { ...yes, is_touch_id: false }, 'normal'],
    ['pending_signup', no, null],
  ])('by %s, with the choices made at the sign-up', async (method, at_signup, source, face) => {
    // The device says yes to both, so the last two rows pass only if the sign-up's choices win.
    Object.assign(common, { is_remember_me: true, is_touch_id: true });
    Object.assign(common.signupData, at_signup);
    // With a greeting, `start` opens neither the requested page nor '/member-home'.
    await TestBed.inject(SessionStart).start(method, session, { after: 'signup' });

    expect(common.token).toBe('token-nina');
    expect(opened).toEqual(['a greeting']);
    await vi.waitFor(() => expect(saved().face).toBe(face));
    expect(await TestBed.inject(ApplicationStorageService).get('login_source_data_key')).toBe(source);
  });

  it('at one store, and Face ID is offered at no other', async () => {
    Object.assign(common, { ...yes, location_id: '11' });
    await TestBed.inject(SessionStart).start('email', reply);
    const remembered = TestBed.inject(RememberedUser);
    await vi.waitFor(() => expect(remembered.can_use_keychain()).toBe(true));
    // Only the store in use changes. The remembered member still belongs to the earlier one, and
    // `can_use_keychain` needs the two to match.
    common.location_id = '12';
    expect(remembered.can_use_keychain()).toBe(false);
  });

  it('without the appointment request that a guest had begun', async () => {
    common.scheduleData.my_location = 'At home';
    await TestBed.inject(SessionStart).start('email', reply);
    // Read through `common` again, because `start` puts a new object in place of the old one.
    expect(common.scheduleData.my_location).toBe('');
  });

  it('opens the requested page only once', async () => {
    const start = TestBed.inject(SessionStart);
    // This sign-in doesn't open the requested page but still clears its address. If it were kept,
    // the second sign-in would open the coupon.
    await start.start('social', reply);
    await start.start('email', reply);
    expect(opened).toEqual(['/member-home', '/member-home']);
  });
});
