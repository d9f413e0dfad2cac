import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import arrowSquareOut from '@phosphor-icons/core/regular/arrow-square-out.svg';

import { CommonService } from '../core/common';
import { ConstantService } from '../core/shop/constant';
import { use_icons } from '../core/look/icons';
import { open_shop_site } from '../core/pages/open-link';
import { ShopLogo } from '../core/views/shop-logo';

/** The shop's contact details, for when the app can't start. If they haven't loaded, it shows those of the build. */
@Component({
  selector: 'app-openshop-info',
  imports: [IonButton, IonIcon, ShopLogo],
  template: `
    @let shop = card();
    <div class="menu-shop">
      <shop-logo place="loading_page" />
      <ion-button class="menu-phone flush" fill="clear" [href]="'tel:' + shop.phone">{{ shop.phone }}</ion-button>
      <address class="small">
        <b class="strong" role="heading" aria-level="1">{{ shop.shop_name }}</b><br />{{ shop.address }}<br />{{
          shop.city
        }}, {{ shop.state }}
        {{ shop.zip }}
      </address>
      @if (shop.landing_page) {
        <ion-button class="flush" fill="clear" (click)="open_shop_site(shop)">
          <ion-icon name="arrow-square-out" aria-hidden="true" slot="start" />{{ shop.domain }}
        </ion-button>
      }
    </div>
  `,
})
export class OpenshopInfoPage {
  private readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);
  protected readonly open_shop_site = open_shop_site;

  protected readonly card = computed(() => {
    const { constant } = this;
    const { shop_info } = this.common;
    if (shop_info.shop_name) return shop_info;
    return {
      ...shop_info,
      shop_name: constant.SHOP_NAME,
      phone: constant.SHOP_PHONE,
      address: constant.SHOP_ADDRESS,
      city: constant.SHOP_CITY,
      state: constant.SHOP_STATE,
      zip: constant.SHOP_ZIP,
      landing_page: constant.LANDING_PAGE,
      domain: constant.DOMAIN_NAME,
    };
  });

  constructor() {
    use_icons({ 'arrow-square-out': arrowSquareOut });
  }
}
