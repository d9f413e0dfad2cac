import type { InitializeOptions, SocialLoginPlugin } from '@capgo/capacitor-social-login';

import { settings } from '../../settings';
import { in_time } from './in-time';
import { device_type, on_phone } from './platform';

export type IdentityProvider = 'google' | 'facebook' | 'apple';

/** A person's account with a provider. The server gets the provider's own reply as the proof. */
export interface Identity {
  platform: IdentityProvider;
  email: string;
  first_name: string;
  last_name: string;
  google_res?: object;
  facebook_res?: object;
  facebookData?: object;
  apple_res?: object;
}

/** Empty or null when the person doesn't share it. */
type Text = string | null | undefined;

export function identity(
  platform: IdentityProvider,
  [email, first_name, last_name]: [email: Text, first_name: Text, last_name: Text],
  proof: Partial<Identity>,
): Identity {
  return { platform, email: email || '', first_name: first_name || '', last_name: last_name || '', ...proof };
}

/** The set-up of each provider; empty when the build lacks an identifier that this device needs. */
const set_ups: Record<IdentityProvider, () => InitializeOptions | '' | false> = {
  google: () =>
    (device_type !== 'ios' || settings.google_ios_client_id) &&
    settings.google_web_client_id && {
      google: {
        webClientId: settings.google_web_client_id,
        iOSClientId: settings.google_ios_client_id,
        iOSServerClientId: settings.google_web_client_id,
      },
    },
  facebook: () =>
    (device_type !== 'android' || settings.facebook_client_token) &&
    settings.facebook_app_id && {
      facebook: { appId: settings.facebook_app_id, clientToken: settings.facebook_client_token },
    },
  apple: () =>
    settings.apple_client_id && {
      // In a browser, Apple's window only answers the page's own origin.
      apple: { clientId: settings.apple_client_id, redirectUrl: on_phone ? '' : `${location.origin}/` },
    },
};

/** Where the providers' scripts for browsers come from. Google's own button loads another. */
const scripts: Partial<Record<IdentityProvider, string>> = {
  facebook: 'https://connect.facebook.net/',
  apple: 'https://appleid.cdn-apple.com/',
};

/** Whether a sign-in through the provider can work. Stand-ins need no identifier. */
export function is_set_up(provider: IdentityProvider): boolean {
  return !!settings.stand_ins || !!set_ups[provider]();
}

const prepared = new Map<IdentityProvider, Promise<void>>();

/** Sets up each provider on its own, so that a blocked script of one doesn't stop a sign-in through another. */
function prepare(provider: IdentityProvider): Promise<void> {
  const ready = prepared.get(provider) ?? set_up(provider);
  prepared.set(provider, ready);
  // After a failure the next tap tries again.
  ready.catch(() => prepared.delete(provider));
  return in_time(ready, scripts[provider]);
}

/**
 * In a browser the plugin's first call creates its state. Two first calls at once would each create one, and the set-up
 * of one provider would be lost. So every set-up waits for this call.
 */
let first_call: Promise<unknown> | undefined;

async function set_up(provider: IdentityProvider): Promise<void> {
  const options = set_ups[provider]();
  if (!options) throw new Error(`This build has no identifier for ${provider}.`);
  const { SocialLogin } = await import('@capgo/capacitor-social-login');
  first_call ??= SocialLogin.getPluginVersion();
  first_call.catch(() => (first_call = undefined));
  await first_call;
  await SocialLogin.initialize(options);
}

/** Loads the providers' scripts before the tap, as a browser only allows a new window right after a tap. */
export function prepare_identity(providers: readonly IdentityProvider[]): void {
  if (settings.stand_ins) return;
  for (const provider of providers) prepare(provider).catch(console.warn);
}

/**
 * Lets the person sign in with a provider. Fails when they cancel, when the provider refuses, or when they have left
 * the page before the provider's window could open.
 */
export async function ask_identity(provider: IdentityProvider, is_here: () => boolean): Promise<Identity> {
  if (settings.stand_ins) return (await settings.stand_ins()).ask_identity(provider);
  await prepare(provider);
  if (!is_here()) throw new Error('The customer has left.');
  const { SocialLogin } = await import('@capgo/capacitor-social-login');
  return sign_ins[provider](SocialLogin);
}

const sign_ins: Record<IdentityProvider, (plugin: SocialLoginPlugin) => Promise<Identity>> = {
  async google(plugin) {
    const { result } = await plugin.login({ provider: 'google', options: {} });
    if (result.responseType === 'offline') throw new Error('Google gave no profile.');
    const { profile, idToken, accessToken } = result;
    const google_res = { ...profile, userId: profile.id || '', idToken, accessToken: accessToken?.token };
    return identity('google', [profile.email, profile.givenName, profile.familyName], { google_res });
  },

  async facebook(plugin) {
    const { result } = await plugin.login({
      provider: 'facebook',
      options: { permissions: ['public_profile', 'email'] },
    });
    if (!result.accessToken?.token) throw new Error('Facebook gave no access.');
    const { profile } = await plugin.providerSpecificCall({
      call: 'facebook#getProfile',
      options: { fields: ['id', 'name', 'first_name', 'last_name', 'email'] },
    });
    return identity('facebook', [profile.email, profile.first_name, profile.last_name], {
      facebook_res: result,
      facebookData: profile,
    });
  },

  async apple(plugin) {
    const { result } = await plugin.login({ provider: 'apple', options: { scopes: ['name', 'email'] } });
    const { profile, idToken: identityToken, accessToken } = result;
    if (!identityToken) throw new Error('Apple gave no proof.');
    const { email, givenName, familyName } = profile;
    const code = accessToken?.token;
    const apple_res = on_phone
      ? { ...profile, fullName: { givenName, familyName }, identityToken, authorizationCode: code }
      : // From a browser the server expects the code in the field `user`.
        { user: code, identityToken, email: email || '', first_name: givenName || '', last_name: familyName || '' };
    return identity('apple', [email, givenName, familyName], { apple_res });
  },
};
