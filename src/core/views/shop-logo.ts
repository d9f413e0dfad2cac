import { Component, computed, inject, input, signal } from '@angular/core';

import { CommonService } from '../common';
import { ConstantService } from '../shop/constant';
import { LogoPlace, ShopInfo } from '../server/records';

/** `index.html` shows these files too, so that the start-up screen has a logo at once. */
const packaged = ['assets/imgs/logo.svg', 'assets/imgs/logo-dark.svg'];

/** The shop's logo: the one chosen for this place, else its other one, else the one packaged with the app. */
@Component({
  selector: 'shop-logo',
  template: `
    <img
      loading="lazy"
      [class]="'normal-mode-logo ' + common.LOGO_CLASS_NAME"
      [src]="by_day()"
      [alt]="name()"
      (error)="out_of_reach.set(true)"
    />
    <img
      loading="lazy"
      [class]="'dark-mode-logo ' + common.LOGO_CLASS_NAME"
      [class.of-the-day]="by_night() === chosen()"
      [src]="by_night()"
      [alt]="name()"
      (error)="out_of_reach.set(true)"
    />
  `,
})
export class ShopLogo {
  readonly place = input.required<LogoPlace>();
  /** The shop's names and logos, as long as its details haven't loaded. */
  readonly shop = input<ShopInfo>();

  protected readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);

  /** The shop's own logo failed to load, perhaps because the device is offline. */
  protected readonly out_of_reach = signal(false);
  private readonly named = computed(() => this.shop() ?? this.common.shop_info);
  protected readonly name = computed(() => this.named().shop_name || this.constant.SHOP_NAME);
  protected readonly by_day = computed(() => this.chosen() || packaged[0]);
  protected readonly by_night = computed(() => {
    const dark_logo = !this.out_of_reach() && this.named().dark_mode_logo_src;
    return dark_logo || this.chosen() || packaged[1];
  });

  protected readonly chosen = computed(() => {
    if (this.out_of_reach()) return undefined;
    const shop = this.named();
    const logos = [shop.logo_src, shop.logo_b_src];
    if (shop[`logo_for_mobileapp_${this.place()}`] === 'b') logos.reverse();
    return logos.find(Boolean);
  });
}
