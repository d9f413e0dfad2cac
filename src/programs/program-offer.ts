import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import star from '@phosphor-icons/core/regular/star.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import type { ProgramModuleData } from '../core/server/records';
import { StarBadge } from '../core/views/star-badge';
import { ValueCard } from '../entry/shared/value-card';
import { enrolments, ProgramToJoin } from './enrolments';
import { ProgramLinks } from './program-links';

/** What a loyalty program has to offer to somebody who hasn't joined it. */
@Component({
  selector: 'program-offer',
  imports: [IonButton, IonIcon, NgTemplateOutlet, ProgramLinks, StarBadge, ValueCard],
  templateUrl: './program-offer.html',
})
export class ProgramOffer {
  readonly program = input.required<ProgramToJoin>();
  /** What joining earns. */
  readonly stars = input.required<number>();
  readonly chosen = output();

  private readonly common = inject(CommonService);
  protected readonly settings = computed<Partial<ProgramModuleData>>(
    () => enrolments[this.program()].settings(this.common.shop_info) ?? {},
  );

  /** A step of many has no room for it. The next page is named before this one is gone. */
  private readonly stands_alone = this.common.current_page_url === '/enroll-membership';
  /** What the server composed to tell this member of the membership. */
  protected readonly custom_card = computed(() => {
    const member = this.common.subscriber_data;
    if (!this.stands_alone || !member?.is_custom_membership_module_available) return undefined;
    return member.home_page_new_module_card_list.find(({ type }) => type === 'membership');
  });

  constructor() {
    use_icons({ star });
  }
}
