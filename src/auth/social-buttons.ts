/*
 * Decides which identity providers can be offered, shows their buttons, and turns a provider's
 * answer into a session. Google has two routes: in a browser its own script draws the button and
 * calls back with the user, while elsewhere it gets a button like the others. Both routes end in
 * `enter`, which sends the identity to the server and starts the session from the reply.
 */
import { afterNextRender, Component, computed, DestroyRef, ElementRef, inject, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import appleLogo from '@phosphor-icons/core/regular/apple-logo.svg';
import facebookLogo from '@phosphor-icons/core/regular/facebook-logo.svg';
import googleLogo from '@phosphor-icons/core/regular/google-logo.svg';

import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { ask_identity, Identity, IdentityProvider, is_set_up, prepare_identity } from '../core/device/identity';
import { device_type, on_phone } from '../core/device/platform';
import { use_icons } from '../core/look/icons';
import type { ShopInfo } from '../core/server/records';
import { UiService } from '../core/popups/ui';
import { Run } from '../core/views/run.directive';
import { settings } from '../settings';
import { GoogleAuthWebService } from './google-auth-web';
import { SessionStart } from './shared/session-start';

/** In a browser, Google's script renders the button. */
const by_google = !on_phone && !settings.stand_ins;

/** The providers that the shop offers, and that work in this build and on this device. */
export function offered_providers(shop: ShopInfo): IdentityProvider[] {
  // The shop's general switch comes first: with it off, no provider is offered, whatever the
  // separate settings say.
  if (!shop.is_show_social_login_options) return [];
  // With Google's rendered button, the shop's own Google setting isn't consulted. The order of the
  // keys is also the order of the buttons.
  const offered: Record<IdentityProvider, unknown> = {
    google: by_google || shop.is_google_social_login,
    // On an iPhone it gives no access token without the permission to track.
    facebook: shop.is_facebook_social_login && device_type !== 'ios',
    apple: shop.is_apple_social_login && device_type !== 'android',
  };
  // A provider must pass both tests: offered by the shop on this device, and set up in this build.
  return (Object.keys(offered) as IdentityProvider[]).filter((provider) => offered[provider] && is_set_up(provider));
}

/** Signs in through a provider, and creates an account for a new customer. */
@Component({
  selector: 'social-buttons',
  imports: [IonButton, IonIcon, Run],
  template: `
    <p class="strong">Or</p>
    <ng-content />
    @if (by_google && providers().includes('google')) {
      <div #google_button id="google-button"></div>
    }
    @for (provider of own_buttons(); track provider) {
      <ion-button expand="block" fill="outline" [run]="() => sign_in(provider)">
        <ion-icon [name]="provider + '-logo'" aria-hidden="true" slot="start" />
        {{ verb() }} with {{ names[provider] }}
      </ion-button>
    }
  `,
  host: { class: 'section form' },
})
export class SocialButtons {
  readonly verb = input.required<'Sign in' | 'Sign up'>();
  readonly providers = input.required<IdentityProvider[]>();

  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly destroy_ref = inject(DestroyRef);
  private readonly google = inject(GoogleAuthWebService);
  private readonly session_start = inject(SessionStart);
  private readonly ui = inject(UiService);

  protected readonly by_google = by_google;
  protected readonly names = { google: 'Google', facebook: 'Facebook', apple: 'Apple' };
  /**
   * Leaves Google out when its script draws the button, or it would appear twice. In a browser,
   * google and apple give just apple here.
   */
  protected readonly own_buttons = computed(() =>
    this.providers().filter((provider) => !by_google || provider !== 'google'),
  );
  private readonly google_button = viewChild<ElementRef<HTMLElement>>('google_button');

  constructor() {
    use_icons({ 'google-logo': googleLogo, 'facebook-logo': facebookLogo, 'apple-logo': appleLogo });
    // The required inputs can't be read in the constructor, and the element for Google's button
    // doesn't exist until the first render.
    afterNextRender(() => {
      prepare_identity(this.own_buttons());
      // Undefined when Google isn't offered or has a button of our own, and then its script isn't
      // started.
      const place = this.google_button()?.nativeElement;
      const text = this.verb() === 'Sign in' ? 'signin_with' : 'signup_with';
      if (place) void this.google.initializeAndRenderButton(place, (user) => this.enter(user), text);
    });
  }

  protected async sign_in(provider: IdentityProvider): Promise<void> {
    // Passed as a function, so that it tells whether the component still exists at the time of the
    // call, not at the click.
    const is_here = () => !this.destroy_ref.destroyed;
    // A failed request is logged and counts as no user. A null answer becomes undefined too, which
    // is what `enter` accepts.
    const user = (await ask_identity(provider, is_here).catch(console.warn)) ?? undefined;
    // An identity that arrives after the component is gone is still used. Without one, the error
    // is shown only while the component exists, so it can't pop up on another page.
    if (user || is_here()) await this.enter(user);
  }

  /** Only Apple lets customers hide their address. */
  private async enter(user?: Identity): Promise<void> {
    // An Apple identity without an address goes on to the server, but one from Google or Facebook
    // stops here.
    if (!user || (!user.email && user.platform !== 'apple')) {
      this.ui.show_error('Sorry! We are unable to fetch your details. Kindly login with another account.');
      return;
    }
    // An empty push token is sent as null.
    const login_signup_data = this.api.addDeviceIdOsType(user, this.common.push_token || null);
    const options = { overlay: true };
    const reply = await this.api.ask('checkCreateAccountSocialLogin', { login_signup_data }, options);
    if (!reply.ok) return;
    if (reply.message) this.ui.show_success(reply.message);
    // Only a newly created account gets a greeting. For an existing one, the session starts with
    // undefined in its place.
    await this.session_start.start('social', reply, reply.is_signup_case ? { after: 'social' } : undefined);
  }
}
