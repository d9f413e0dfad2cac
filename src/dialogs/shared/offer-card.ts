import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import type { Offer } from './program-offers';

/** What a program offers, with a link to its terms. Empty if the program is off. */
@Component({
  selector: 'offer-card',
  imports: [IonButton, IonIcon],
  template: `
    @if (program(); as program) {
      <div class="section stack">
        <h2 class="card-label">{{ program.header }}<ion-icon [name]="offer().icon" aria-hidden="true" /></h2>
        <div class="offer" [class.item-image-inst]="program.module_image">
          @if (program.module_image) {
            <img [src]="program.module_image" alt="" />
          }
          <div>
            <div class="offer-value">{{ lines()[0] }}</div>
            <h3>{{ lines()[1] }}</h3>
            <p>{{ lines()[2] }}</p>
          </div>
        </div>
        @if (offer().open_terms; as open_terms) {
          <div class="links">
            <ion-button fill="clear" (click)="open_terms(events)">*Subject to change. Terms Apply</ion-button>
          </div>
        }
      </div>
    }
  `,
})
export class OfferCard {
  readonly offer = input.required<Offer>();

  protected readonly events = inject(EventsService);
  private readonly common = inject(CommonService);

  protected readonly program = computed(() => {
    const { program, always } = this.offer();
    const record = program(this.common.shop_info);
    return always || record?.status === '1' ? record : undefined;
  });
  protected readonly lines = computed(() => {
    const { fields = ['coupon_amt', 'title', 'description'] } = this.offer();
    return fields.map((field) => this.program()?.[field]);
  });
}
