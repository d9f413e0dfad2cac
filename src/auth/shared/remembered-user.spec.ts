/*
 * Checks that turning face or finger on and off keeps the choice, the remembered name and the
 * keychain in step, also when the keychain fails. The tests keep the keychain in localStorage,
 * where they can read its entry or lock it.
 */
import { TestBed } from '@angular/core/testing';

import { CommonService } from '../../core/common';
import type { SubscriberData } from '../../core/server/records';
import { RememberedUser } from './remembered-user';

describe('the sign-in by face or finger', () => {
  let common: CommonService;
  let remembered: RememberedUser;
  const entry = () => localStorage.getItem('stand-in:keychain');

  beforeEach(async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    localStorage.clear();
    // Must be set before `RememberedUser` is injected, which asks the device as soon as it is
    // created.
    localStorage.setItem('stand-in:biometry', 'face');
    common = TestBed.inject(CommonService);
    const subscriber_data = { email: 'dana@example.com', profile_img: '' } as SubscriberData;
    Object.assign(common, { token: 'token-dana', subscriber_id: '501', subscriber_data });
    Object.assign(common, { is_remember_me: false, is_touch_id: false });
    remembered = TestBed.inject(RememberedUser);
    // Otherwise the device's late answer could overwrite what a test has just saved.
    await remembered.device_checked;
  });

  it('also remembers the member’s name, and saves a new token', async () => {
    expect(await remembered.set_touch_id(true)).toBe(true);
    expect([remembered.uses_touch_id(), common.is_remember_me]).toEqual([true, true]);
    expect(common.previous_user_data?.email).toBe('dana@example.com');
    common.token = 'token-new';
    // Saves only while face or finger is in use, as it is here.
    await remembered.renew();
    expect(entry()).toContain('token-new');
  });

  it('stays off when the keychain fails to save the session', async () => {
    localStorage.setItem('stand-in:locked', 'yes');
    expect(await remembered.set_touch_id(true)).toBe(false);
    // The failed save returns before `remember` is reached, so the name isn't remembered either.
    expect([remembered.uses_touch_id(), common.is_touch_id, common.is_remember_me]).toEqual([false, false, false]);
  });

  it('stays on when the keychain fails to delete the session', async () => {
    await remembered.set_touch_id(true);
    localStorage.setItem('stand-in:locked', 'yes');
    // After the failed deletion the keychain is checked again and still has its entry, so the
    // sign-in stays on instead of leaving a session that nobody knows about.
    expect(await remembered.set_touch_id(false)).toBe(false);
    expect(remembered.uses_touch_id()).toBe(true);
    localStorage.removeItem('stand-in:locked');
    expect(await remembered.set_touch_id(false)).toBe(true);
    expect([remembered.uses_touch_id(), entry()]).toEqual([false, null]);
  });
});
