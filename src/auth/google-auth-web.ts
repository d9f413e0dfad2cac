import { inject, Service } from '@angular/core';

import { ConstantService } from '../core/shop/constant';
import { Identity, identity } from '../core/device/identity';
import { in_time } from '../core/device/in-time';
import { settings } from '../settings';

/** The part of Google's script that the app uses. */
interface GoogleIdentity {
  initialize(options: object): void;
  renderButton(element: HTMLElement, options: object): void;
}
/** The script adds itself to the global that Google's maps use too. */
interface WithGoogle {
  google: { accounts: { id: GoogleIdentity } };
}

/** Google's own sign-in button. In a browser, Google allows no other. */
@Service()
export class GoogleAuthWebService {
  private readonly client_id = inject(ConstantService).google_web_client_id;

  /**
   * Renders the button. The page works without it, so a failure is only logged. `on_user` gets no user if the token is
   * invalid.
   */
  async initializeAndRenderButton(
    element: HTMLElement,
    on_user: (user?: Identity) => unknown,
    text: 'signin_with' | 'signup_with' = 'signin_with',
  ): Promise<void> {
    try {
      if (!this.client_id) throw new Error('Google Web Client ID is missing.');
      const loading = load_script();
      // Nothing waits for the button, so it may still appear later.
      in_time(loading, settings.google_identity_url).catch(console.warn);
      const google = await loading;
      google.initialize({
        client_id: this.client_id,
        callback: ({ credential }: { credential?: string }) => void this.handle_credential(credential, on_user),
        auto_select: false,
        cancel_on_tap_outside: true,
        auto_prompt: false,
        ux_mode: 'popup',
      });
      google.renderButton(element, {
        type: 'standard',
        theme: 'outline',
        size: 'large',
        text,
        shape: 'rectangular',
        locale: 'en-US',
        width: element.clientWidth || (window.innerWidth <= 768 ? 343 : 455),
      });
    } catch (error) {
      console.error(error);
    }
  }

  private async handle_credential(
    credential: string | undefined,
    on_user: (user?: Identity) => unknown,
  ): Promise<void> {
    let user: Identity | undefined;
    try {
      if (!credential) throw new Error('No credential returned from Google.');
      user = await this.verified(credential);
    } catch (error) {
      console.error(error);
    }
    on_user(user);
  }

  /** Returns the user that the token names. Throws unless Google issued it for this shop and it is still valid. */
  private async verified(idToken: string): Promise<Identity> {
    const { createRemoteJWKSet, jwtVerify } = await import('jose');
    const { payload } = await jwtVerify(idToken, createRemoteJWKSet(new URL(settings.google_keys_url)), {
      audience: this.client_id,
      issuer: ['https://accounts.google.com', 'accounts.google.com'],
      requiredClaims: ['exp'],
      // A device's clock may be hours off.
      clockTolerance: '1 day',
    });
    const { email, given_name, family_name, sub } = payload as Record<string, string>;
    return identity('google', [email, given_name, family_name], { google_res: { ...payload, userId: sub, idToken } });
  }
}

let script: Promise<GoogleIdentity> | undefined;

/** Loads the script once. After a failure, the next call tries again. */
function load_script(): Promise<GoogleIdentity> {
  return (script ??= new Promise((resolve, reject) => {
    const element = document.createElement('script');
    element.id = 'google-identity-services';
    element.src = settings.google_identity_url;
    element.async = true;
    element.onload = () => resolve((window as unknown as WithGoogle).google.accounts.id);
    element.onerror = () => {
      element.remove();
      script = undefined;
      reject(new Error('Failed to load the Google Identity Services SDK.'));
    };
    document.head.append(element);
  }));
}
