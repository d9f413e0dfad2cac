import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import star from '@phosphor-icons/core/regular/star.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import type { ProgramModuleData } from '../core/server/records';
import { rows_of } from '../core/server/server-values';
import { StarBadge } from '../core/views/star-badge';
import { ValueCard } from '../entry/shared/value-card';
import { enrolments, ProgramToJoin } from './enrolments';
import { ProgramLinks } from './program-links';

/** Presents a loyalty program to a member who hasn't joined it. */
@Component({
  selector: 'program-offer',
  imports: [IonButton, IonIcon, NgTemplateOutlet, ProgramLinks, StarBadge, ValueCard],
  templateUrl: './program-offer.html',
})
export class ProgramOffer {
  readonly program = input.required<ProgramToJoin>();
  /** The stars that joining earns. */
  readonly stars = input.required<number>();
  readonly chosen = output();

  private readonly common = inject(CommonService);
  protected readonly settings = computed<Partial<ProgramModuleData>>(
    () => enrolments[this.program()].settings(this.common.shop_info) ?? {},
  );

  /** Read once: `current_page_url` changes before this page is destroyed. */
  private readonly is_own_page = this.common.current_page_url === '/enroll-membership';
  /** The server's own card about the membership for this member. The steps after the sign-up have no room for it. */
  protected readonly custom_card = computed(() => {
    const member = this.common.subscriber_data;
    if (!this.is_own_page || !member?.is_custom_membership_module_available) return undefined;
    return rows_of(member.home_page_new_module_card_list).find(({ type }) => type === 'membership');
  });

  constructor() {
    use_icons({ star });
  }
}
