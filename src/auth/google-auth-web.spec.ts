/*
 * Runs the sign-in service against a fake Google: a stubbed script object, a stubbed key endpoint
 * and tokens signed in the test. The setup draws the button and catches the callback that the
 * service registers. Each test then passes a credential to that callback and waits for what
 * on_user receives: a user for a valid token, undefined for a rejected one.
 */
import { TestBed } from '@angular/core/testing';
import { exportJWK, generateKeyPair, SignJWT } from 'jose';

import { ConstantService } from '../core/shop/constant';
import type { Identity } from '../core/device/identity';
import { GoogleAuthWebService } from './google-auth-web';

type Callback = (response: { credential?: string }) => void;

describe('Google’s button', () => {
  const google = 'https://accounts.google.com';
  const users: (Identity | undefined)[] = [];
  const errors = vi.fn();
  let sign_in: Callback;
  let keys: CryptoKeyPair;

  beforeEach(async () => {
    // The array is shared by the tests, so it is emptied here; a leftover user would break the
    // checks on its length.
    users.length = 0;
    errors.mockClear();
    vi.spyOn(console, 'error').mockImplementation(errors);
    keys = await generateKeyPair('RS256');
    // The kid has to equal the one in the token's header, as it picks the key that checks the
    // signature.
    const key = { ...(await exportJWK(keys.publicKey)), kid: '1', alg: 'RS256' };
    vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ keys: [key] })));
    // The service keeps the script object from its first load, so later tests reuse the first one.
    // That works because its initialize still assigns the shared sign_in.
    const id = { initialize: ({ callback }: { callback: Callback }) => (sign_in = callback), renderButton: vi.fn() };
    Object.assign(window, { google: { accounts: { id } } });

    const constant = { google_web_client_id: 'our-shop' };
    TestBed.configureTestingModule({ providers: [{ provide: ConstantService, useValue: constant }] });
    const service = TestBed.inject(GoogleAuthWebService);
    const drawn = service.initializeAndRenderButton(document.createElement('div'), (user) => users.push(user));
    // The service has added the script element by now, since it runs up to its first await at
    // once. The load event has to be sent before the await below, which would otherwise never end
    // the first time.
    document.getElementById('google-identity-services')?.dispatchEvent(new Event('load'));
    await drawn;
  });
  afterEach(() => vi.unstubAllGlobals());

  // Both times are relative to now: "-5h" ended five hours ago, and "6h" begins in six hours.
  const token = (issuer: string, audience: string, lasts: string, begins = '0s') =>
    new SignJWT({ email: 'zoe@example.com', given_name: 'Zoë' })
      .setProtectedHeader({ alg: 'RS256', kid: '1' })
      .setIssuer(issuer)
      .setAudience(audience)
      .setSubject('77')
      .setNotBefore(begins)
      .setExpirationTime(lasts)
      .sign(keys.privateKey);

  // The service tolerates one day of difference, so a token that ended five hours ago or begins in
  // six hours still passes.
  it.each([
    ['runs right', '1h', '0s'],
    ['is hours fast', '-5h', '-6h'],
    ['is hours slow', '7h', '6h'],
  ])('names the user whose clock %s, with the token for the server', async (_clock, lasts, begins) => {
    const credential = await token(google, 'our-shop', lasts, begins);
    sign_in({ credential });
    // The callback returns before the token is verified, so the result has to be waited for.
    await vi.waitFor(() => expect(users).toHaveLength(1));
    expect(users[0]).toMatchObject({ email: 'zoe@example.com', first_name: 'Zoë', last_name: '' });
    expect(users[0]?.google_res).toMatchObject({ userId: '77', idToken: credential });
  });

  // Each case breaks one condition only. "-2d" lies beyond the tolerated day, unlike the "-5h"
  // above.
  it.each([
    ['for another app', google, 'another-app', '1h'],
    ['by somebody else', 'https://accounts.example.com', 'our-shop', '1h'],
    ['long ago', google, 'our-shop', '-2d'],
  ])('rejects a token that was made %s', async (_what, issuer, audience, lasts) => {
    sign_in({ credential: await token(issuer, audience, lasts) });
    await vi.waitFor(() => expect(users).toEqual([undefined]));
    expect(errors).toHaveBeenCalledOnce();
  });

  it('rejects a token that was changed', async () => {
    const credential = await token(google, 'our-shop', '1h');
    const [head, , signature] = credential.split('.');
    // Issuer, audience and expiry are all acceptable, so only the signature, made for the former
    // claims, can cause the rejection.
    const claims = { iss: google, aud: 'our-shop', exp: 9_999_999_999, email: 'dana@example.com' };
    // Parts of a token carry no padding, so the "=" signs that btoa may add are removed.
    sign_in({ credential: [head, btoa(JSON.stringify(claims)).replaceAll('=', ''), signature].join('.') });
    await vi.waitFor(() => expect(users).toEqual([undefined]));
    expect(errors).toHaveBeenCalledOnce();
  });
});
