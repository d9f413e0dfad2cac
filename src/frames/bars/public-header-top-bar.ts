/*
 * Shows the guest's header from the state in `CommonService`. `at_home` switches two places
 * together: the menu button gives way to the back arrow, and the offer, sign-up and sign-in
 * disappear. The offer and the sign-up button lead to the same page.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

import { CommonService } from '../../core/common';
import { Pages } from '../../core/pages/pages';
import { get_current_date_display } from '../../core/text/text';
import { ShopLogo } from '../../core/views/shop-logo';
import { DropOffChip } from './drop-off-chip';
import { MenuOrBack } from './menu-or-back';

/** The guest's header: a back arrow to the guest's home page, which has the menu, sign-up and sign-in instead. */
@Component({
  selector: 'public-header-top-bar',
  imports: [DropOffChip, IonButton, IonButtons, IonToolbar, MenuOrBack, ShopLogo],
  template: `
    <ion-toolbar class="primary no-border">
      <ion-buttons slot="start" class="toggle-button">
        <menu-or-back [at_home]="at_home()" (back)="pages.go('/guest-home')" />
      </ion-buttons>
      <div class="guest-bar">
        <div class="logo-header-mobile">
          <span class="date">{{ date() }}</span>
          <shop-logo place="header" />
        </div>
        <div class="user-area-button">
          @defer (when common.current_page_name === 'ScheduleNewStepPage') {
            <drop-off-chip />
          }
          @if (at_home()) {
            @if (offer()) {
              <ion-button class="offer-button" fill="clear" (click)="pages.go('/signupa')">{{ offer() }}</ion-button>
            }
            <ion-button class="btn-sign-up" fill="outline" color="secondary" (click)="pages.go('/signupa')">
              Signup!
            </ion-button>
            <ion-button fill="outline" color="secondary" (click)="pages.go('/login')">Signin</ion-button>
          }
        </div>
      </div>
    </ion-toolbar>
  `,
})
export class PublicHeaderTopBar {
  protected readonly common = inject(CommonService);
  protected readonly pages = inject(Pages);

  protected readonly date = computed(() => get_current_date_display(this.common.page_shown_at));
  /**
   * Guests have a home page of their own: 'member_home' doesn't count here.
   */
  protected readonly at_home = computed(() => this.common.activeBarName === 'guest_home');
  /**
   * Serves as both condition and label in the template. Status '1' with the title "10% off" gives
   * "10% off"; status '0' or no coupon gives false, and an empty title hides the button as well.
   * The status is compared as text, so a number 1 wouldn't match.
   */
  protected readonly offer = computed(() => {
    const offer = this.common.shop_info.signup_coupon_data;
    return offer?.status === '1' && offer.one_line_title;
  });
}
