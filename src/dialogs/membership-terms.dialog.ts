import { Component, computed, inject, input, linkedSignal, OnInit } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonNote } from '@ionic/angular/ion-note';
import { IonThumbnail } from '@ionic/angular/ion-thumbnail';

import { ApiService, is_refusal } from '../core/api';
import { cached_record, CachedRecord } from '../core/cached-record';
import { EventsService } from '../core/events';
import { closes } from '../core/sheets';
import { EmptyState } from '../core/views/empty-state';
import { PerkRows } from '../core/views/perk-rows';
import { PlaceholderRows } from '../core/views/placeholder-rows';
import type { MembershipProgramData } from './actions';
import { ProgramDetails } from './program-details';

/** One membership plan of the shop: its perks, the coupons that come with it, its terms and how it works. */
@Component({
  selector: 'app-membership-terms',
  imports: [EmptyState, IonItem, IonLabel, IonList, IonNote, IonThumbnail, PerkRows, PlaceholderRows, ProgramDetails],
  templateUrl: './membership-terms.dialog.html',
})
export class MembershipTermsPage implements OnInit {
  readonly membership_id = input.required<string>();
  /** The segment that it opens on. */
  readonly type = input<string>();

  readonly close = closes();
  protected readonly events = inject(EventsService);
  private readonly api = inject(ApiService);

  protected plan!: CachedRecord<'get_single_membership_data', MembershipProgramData>;
  protected readonly chosen = linkedSignal(() => this.type() || 'terms');
  /** A plan without coupons has no such segment. */
  protected readonly segment = computed(() => {
    const plan = this.plan.value();
    return this.chosen() === 'coupons' && plan && !plan.is_coupons_assigned ? 'terms' : this.chosen();
  });
  protected readonly segments = computed(() => [
    ['perks', 'Perks'] as const,
    ...(this.plan.value()?.is_coupons_assigned ? [['coupons', 'Coupons'] as const] : []),
  ]);

  ngOnInit(): void {
    const membership_id = this.membership_id();
    this.plan = cached_record(
      {
        cache: `${membership_id}_membership-detail`,
        action: 'get_single_membership_data',
        send: { membership_id },
        read: (reply) => reply.single_membership_data,
      },
      this.api,
    );
    void this.plan.loaded.then((reply) => is_refusal(reply) && this.close());
  }
}
