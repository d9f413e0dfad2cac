import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonNote } from '@ionic/angular/ion-note';
import { IonThumbnail } from '@ionic/angular/ion-thumbnail';

import { cached_record } from '../core/cache/cached-record';
import { EventsService } from '../core/events';
import { closes } from '../core/popups/sheets';
import { PerkRows } from '../core/views/perk-rows';
import { RecordOf } from '../core/views/record.directive';
import { ProgramDetails } from './program-details';

/** One of the shop's membership plans: its perks, coupons and terms, and how it works. */
@Component({
  selector: 'app-membership-terms',
  imports: [IonItem, IonLabel, IonList, IonNote, IonThumbnail, PerkRows, RecordOf, ProgramDetails],
  templateUrl: './membership-terms.dialog.html',
})
export class MembershipTermsPage {
  readonly membership_id = input.required<string>();
  /** The segment to show first. */
  readonly type = input<string>();

  readonly close = closes();
  protected readonly events = inject(EventsService);

  protected readonly plan = cached_record(() => ({
    cache: `${this.membership_id()}_membership-detail`,
    action: 'get_single_membership_data',
    send: { membership_id: this.membership_id() },
    read: (reply) => reply.single_membership_data,
    refused: () => this.close(),
  }));
  protected readonly chosen = linkedSignal(() => this.type() || 'terms');
  /** The coupons segment exists only for a plan with coupons. */
  protected readonly segment = computed(() => {
    const plan = this.plan.value();
    return this.chosen() === 'coupons' && plan && !plan.is_coupons_assigned ? 'terms' : this.chosen();
  });
  protected readonly segments = computed(() => [
    ['perks', 'Perks'] as const,
    ...(this.plan.value()?.is_coupons_assigned ? [['coupons', 'Coupons'] as const] : []),
  ]);
}
