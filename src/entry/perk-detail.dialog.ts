/*
 * Shows one perk in a sheet and turns its contact details into links that leave the app. The
 * caller passes the perk in as an input, and the template hands a phone number or a web address to
 * the two open functions, which both end in `openLink`.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import copy from '@phosphor-icons/core/regular/copy.svg';
import globe from '@phosphor-icons/core/regular/globe.svg';
import phone from '@phosphor-icons/core/regular/phone.svg';

import { font_icon } from '../core/look/font-icons';
import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import type { MembershipPerk } from '../core/server/records';
import { getValidUrl } from '../core/text/text';
import { UiService } from '../core/popups/ui';
import { AppSheet } from '../core/views/app-sheet';

/** A perk of the member's plan: how to use it, and whom to contact about it. */
@Component({
  selector: 'app-perk-detail',
  imports: [AppSheet, IonButton, IonIcon],
  templateUrl: './perk-detail.dialog.html',
})
export class PerkDetailPage {
  /**
   * Angular throws if a required input is read before it is set, so the constructor must not touch
   * it.
   */
  readonly perk = input.required<MembershipPerk>();

  protected readonly ui = inject(UiService);
  protected readonly font_icon = font_icon;

  constructor() {
    use_icons({ copy, globe, phone });
  }

  protected open_call_function(number: string): void {
    openLink(`tel:${number}`);
  }

  /**
   * The address goes through `getValidUrl` first, while a phone number just gets the "tel:" scheme
   * in front.
   */
  protected open_url_function(address: string): void {
    openLink(getValidUrl(address));
  }
}
