import type { InitializeOptions, SocialLoginPlugin } from '@capgo/capacitor-social-login';

import { settings } from '../../settings';
import { on_phone } from './platform';

export type IdentityProvider = 'google' | 'facebook' | 'apple';

/** Who somebody is according to a provider, with the provider's own answer as the server's proof. */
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

/** The provider's own fields are empty or null when the person keeps something back. */
type Text = string | null | undefined;

export function identity(
  platform: IdentityProvider,
  [email, first_name, last_name]: [email: Text, first_name: Text, last_name: Text],
  proof: Partial<Identity>,
): Identity {
  return { platform, email: email || '', first_name: first_name || '', last_name: last_name || '', ...proof };
}

/** How each provider is set up; not at all without the build's identifier. */
const set_ups: Record<IdentityProvider, () => InitializeOptions | ''> = {
  google: () =>
    settings.google_web_client_id && {
      google: {
        webClientId: settings.google_web_client_id,
        iOSClientId: settings.google_ios_client_id,
        iOSServerClientId: settings.google_web_client_id,
      },
    },
  facebook: () =>
    settings.facebook_app_id && {
      facebook: { appId: settings.facebook_app_id, clientToken: settings.facebook_client_token },
    },
  apple: () =>
    settings.apple_client_id && {
      apple: { clientId: settings.apple_client_id, redirectUrl: on_phone ? '' : `https://${settings.domain_name}/` },
    },
};

const prepared = new Map<IdentityProvider, Promise<void>>();

/** Each provider by itself: one whose script is blocked keeps nobody from signing in through another. */
function prepare(provider: IdentityProvider): Promise<void> {
  const ready = prepared.get(provider) ?? set_up(provider);
  prepared.set(provider, ready);
  // After a failure the next tap tries again.
  ready.catch(() => prepared.delete(provider));
  return ready;
}

async function set_up(provider: IdentityProvider): Promise<void> {
  const options = set_ups[provider]();
  if (!options) throw new Error(`This build has no identifier for ${provider}.`);
  const { SocialLogin } = await import('@capgo/capacitor-social-login');
  await SocialLogin.initialize(options);
}

/** Fetches the providers' scripts, ahead of the tap: a browser lets a window open only right after one. */
export function prepare_identity(providers: readonly IdentityProvider[]): void {
  if (settings.stand_ins) return;
  for (const provider of providers) prepare(provider).catch(console.warn);
}

/** Lets the person sign in with a provider. Fails when they, or the provider, refuse. */
export async function ask_identity(provider: IdentityProvider): Promise<Identity> {
  if (settings.stand_ins) return (await settings.stand_ins()).ask_identity(provider);
  await prepare(provider);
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
      : // In a browser the server expects the code where the phone sends the user.
        { user: code, identityToken, email, first_name: givenName, last_name: familyName };
    return identity('apple', [email, givenName, familyName], { apple_res });
  },
};
