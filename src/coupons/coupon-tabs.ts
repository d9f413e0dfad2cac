/*
 * Switches between the unused and the used coupons by going to another page, not by changing
 * content in place. The surrounding page tells through `mode` which tab is selected. If the shop's
 * settings include it, a button beside the tabs leads to the page for activating a code.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';

/** The tabs of the coupons, with the button to activate a code. */
@Component({
  selector: 'coupon-tabs',
  imports: [IonButton, IonButtons, IonIcon, IonLabel, IonSegment, IonSegmentButton, IonToolbar],
  template: `
    <ion-toolbar class="segment-bar">
      <ion-segment
        [value]="mode()"
        (ionChange)="pages.go($event.detail.value === 'used' ? '/used-coupons' : '/unused-coupons')"
      >
        <ion-segment-button value="unused"><ion-label>Unused</ion-label></ion-segment-button>
        <ion-segment-button value="used"><ion-label>Used/Exp.</ion-label></ion-segment-button>
      </ion-segment>
      @if (common.shop_info.is_show_activate_code_menu) {
        <ion-buttons slot="end">
          <ion-button class="activate-code" fill="clear" (click)="go_to_activate_code_page()">
            <ion-icon name="plus-circle" aria-hidden="true" slot="start" />Activate Code
          </ion-button>
        </ion-buttons>
      }
    </ion-toolbar>
  `,
})
export class CouponTabs {
  /**
   * Never changed here: a tap on a tab only navigates, so each page with these tabs must pass its
   * own value.
   */
  readonly mode = input.required<'unused' | 'used'>();

  protected readonly common = inject(CommonService);
  /**
   * Used directly by the template, where any value other than "used" leads to the unused coupons.
   */
  protected readonly pages = inject(Pages);

  constructor() {
    use_icons({ 'plus-circle': plusCircle });
  }

  protected go_to_activate_code_page(): void {
    // Passes the current tab along, so that the next page can know which list the member came
    // from.
    void this.pages.go('/activate-code', { prev_page_type: this.mode() });
  }
}
