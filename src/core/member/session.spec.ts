/*
 * Tests `SessionService` with the real common state, cache and storage, so a session can be
 * followed from `adopt` through memory and the device to `restore` or `forget`. Two tests replace
 * `ApiService.ask` with promises that they resolve themselves, to let replies arrive late or in
 * the wrong order. The others need no server, because `adopt` takes a finished reply.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../server/api';
import { ApplicationStorageService } from '../device/application-storage';
import { CommonService } from '../common';
import { cached_rows, list_of } from '../cache/cache';
import type { SessionReply } from '../server/records';
import { SessionService } from './session';

/**
 * The name goes into the token, the id, the first name and the email, so a search for it finds
 * what a session has left behind.
 */
function session_of(name: string): SessionReply {
  const subscriber_data = { email: `${name}@example.com`, profile_img: '', location_id: '0' };
  return { token: `token-${name}`, subscriber_id: name, fname: name, push_value: '1', subscriber_data } as SessionReply;
}

describe('a member’s session', () => {
  let common: CommonService;
  let session: SessionService;

  beforeEach(() => {
    localStorage.clear();
    common = TestBed.inject(CommonService);
    session = TestBed.inject(SessionService);
  });

  it('is restored in the next run', async () => {
    session.adopt(session_of('dana'), 'normal');
    // `adopt` doesn't wait for its saves, so a read is awaited before the next run begins.
    await TestBed.inject(ApplicationStorageService).get('customer_id');
    // Makes new service instances, so the session can come back only from the device.
    TestBed.resetTestingModule();

    await TestBed.inject(SessionService).restore();
    expect(TestBed.inject(CommonService)).toMatchObject({ token: 'token-dana', subscriber_id: 'dana' });
  });

  it('leaves nothing on the device but who signed in last', async () => {
    session.adopt(session_of('dana'), 'normal');
    cached_rows(list_of<{ id: number }>('unused_coupon_list_data')).rows.set([{ id: 1 }]);
    common.open_invoice_count = '4';
    common.contact_us_data.fname = 'dana';
    session.forget();
    await TestBed.inject(ApplicationStorageService).get('customer_id');

    expect(common).toMatchObject({ signed_in: false, first_name: '', open_invoice_count: '' });
    expect(common.contact_us_data.fname).toBe('');
    expect(cached_rows(list_of<{ id: number }>('unused_coupon_list_data')).rows()).toBeNull();
    const stored = Object.entries(localStorage).filter(([, text]) => String(text).includes('dana'));
    // The sign-in page's record survives `forget`, as `adopt` has saved it through
    // `remember_member`. The part of the key after the first slash is its name.
    expect(stored.map(([key]) => key.split('/')[1])).toEqual(['previous_user_key']);
  });

  it('replaces the whole session of another member', () => {
    session.adopt({ ...session_of('dana'), open_invoice_count: '4' });
    const before = common.session_number;
    // Another `subscriber_id` makes `begin` forget the first session, which resets the counter '4'
    // and raises the session number, so replies to the first member are dropped.
    session.adopt(session_of('nina'));
    expect(common).toMatchObject({ first_name: 'nina', open_invoice_count: '' });
    expect(common.session_number).toBeGreaterThan(before);
  });

  it('isn’t changed by a late reply to an older request', async () => {
    const respond: ((reply: object) => void)[] = [];
    const ask = vi.spyOn(TestBed.inject(ApiService), 'ask');
    ask.mockImplementation(() => new Promise((resolve) => respond.push(resolve as (reply: object) => void)));
    session.adopt(session_of('dana'));
    const refreshes = [session.get_logged_in_user_data(), session.get_logged_in_user_data()];
    for (const [at, token] of ['newer', 'older'].entries()) {
      // `adopt` took request number 1, so the refreshes are 2 and 3. Number 3 is answered first
      // and applied; number 2 is then below the newest applied and is ignored.
      respond[1 - at]!({ ...session_of('dana'), token, ok: true });
    }
    await Promise.all(refreshes);
    expect(common.token).toBe('newer');
  });

  it('keeps a token that was adopted while an older request was pending', async () => {
    let respond!: (reply: object) => void;
    const ask = vi.spyOn(TestBed.inject(ApiService), 'ask');
    ask.mockImplementation(() => new Promise((resolve) => (respond = resolve as (reply: object) => void)));
    session.adopt(session_of('dana'));
    const refresh = session.get_logged_in_user_data();
    // Takes number 3 and marks it as applied, so the pending refresh, number 2, comes too late.
    // The member is the same, so the session number doesn't change and can't hold that reply back.
    session.adopt_token('newer', 'dana');
    respond({ ...session_of('dana'), token: 'older', ok: true });
    await refresh;
    expect(common.token).toBe('newer');
  });

  it('accepts pending replies when it is only renewed', () => {
    session.adopt(session_of('dana'));
    const before = common.session_number;
    // The same `subscriber_id` keeps the session number, which would otherwise make replies to
    // pending requests count as another session's.
    session.adopt({ ...session_of('dana'), token: 'renewed' });
    expect(common.session_number).toBe(before);
  });

  it('keeps its record when a reply has none', () => {
    session.adopt(session_of('dana'));
    session.adopt({ ...session_of('dana'), subscriber_data: null });
    expect(common.subscriber_data?.email).toBe('dana@example.com');
  });

  it.each([
    ['no push messages on a phone', 'ios', false],
    ['the account’s choice in a browser', 'browser', true],
  ] as const)('has %s that never registered for them', (_what, device_type, on) => {
    // Must be set before `adopt`, which works out the switch once. The account says '1' in both
    // cases and there is no push token, so the device type decides.
    common.device_type = device_type;
    session.adopt(session_of('dana'));
    expect(common.isPushEnabled).toBe(on);
  });
});
