import { Component, computed, inject, input } from '@angular/core';

import { CommonService } from '../common';
import { ConstantService } from '../constant';
import { LogoPlace } from '../records';

/** The shop's logo: the one chosen for this place, else its other one, else the one packaged with the app. */
@Component({
  selector: 'shop-logo',
  template: `
    <img loading="lazy" [class]="['normal-mode-logo', common.LOGO_CLASS_NAME]" [src]="by_day()" [alt]="name()" />
    <img loading="lazy" [class]="['dark-mode-logo', common.LOGO_CLASS_NAME]" [src]="by_night()" [alt]="name()" />
  `,
})
export class ShopLogo {
  readonly place = input.required<LogoPlace>();

  protected readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);

  protected readonly name = computed(() => this.common.shop_info.shop_name || this.constant.SHOP_NAME);
  protected readonly by_day = computed(() => this.chosen() || 'assets/imgs/logo.svg');
  protected readonly by_night = computed(
    () => this.common.shop_info.dark_mode_logo_src || this.chosen() || 'assets/imgs/logo-dark.svg',
  );

  private readonly chosen = computed(() => {
    const shop = this.common.shop_info;
    const logos = [shop.logo_src, shop.logo_b_src];
    if (shop[`logo_for_mobileapp_${this.place()}`] === 'b') logos.reverse();
    return logos.find(Boolean);
  });
}
