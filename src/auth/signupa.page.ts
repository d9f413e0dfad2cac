/*
 * Collects the name and address that start a sign-up, and works out which providers and which
 * coupon line the template can show. The fields belong to the shared sign-up draft, so what is
 * entered here is there for the later steps and for the requests that Signup sends. Opening the
 * page also sets the draft's sign-in choices to their defaults.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import envelopeSimple from '@phosphor-icons/core/regular/envelope-simple.svg';
import question from '@phosphor-icons/core/regular/question.svg';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { isEmail } from '../core/text/text';
import { Field } from '../core/views/field.directive';
import { FocusFirst } from '../core/views/focus-first.directive';
import { Run } from '../core/views/run.directive';
import { AppPage } from '../frames/app-page';
import { show_handed_over_notice } from './handed-over-notice';
import { Signup } from './signup';
import { offered_providers, SocialButtons } from './social-buttons';
import { TermsLine } from './shared/terms-line';

/** The first step of the sign-up: a name and an address, or a provider that knows both. */
@Component({
  selector: 'app-signupa',
  imports: [AppPage, Field, FocusFirst, IonButton, IonIcon, IonInput, Run, SocialButtons, TermsLine],
  templateUrl: './signupa.page.html',
})
export class SignupaPage {
  protected readonly common = inject(CommonService);
  protected readonly events = inject(EventsService);
  protected readonly pages = inject(Pages);
  protected readonly signup = inject(Signup);

  /**
   * This is the shared object, not a copy. Signup changes it in place, so the reference held here
   * stays valid.
   */
  protected readonly draft = this.common.signupData;
  /**
   * Names of nothing but spaces don't count: " " trims to "" and keeps the step from being
   * complete.
   */
  protected readonly filled_in = computed(() => {
    const { fname, lname, email } = this.draft;
    return fname.trim() !== '' && lname.trim() !== '' && isEmail(email);
  });
  protected readonly providers = computed(() => offered_providers(this.common.shop_info));
  /**
   * Gives the coupon's line only while its status is "1". Otherwise the result is false, or
   * undefined for a shop without coupon data.
   */
  protected readonly offer = computed(() => {
    const offer = this.common.shop_info.signup_coupon_data;
    return offer?.status === '1' && offer.one_line_title;
  });

  constructor() {
    use_icons({ 'envelope-simple': envelopeSimple, question });
    // Not awaited, because `begin` first waits for the device check and the page needn't wait with
    // it.
    void this.signup.begin();
    show_handed_over_notice();
  }
}
