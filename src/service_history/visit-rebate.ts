/*
 * Shows the rebate of a visit in two independent parts: a button while a balance is still
 * available to unlock, and the unlocked amount once there is one. The component changes nothing
 * itself. It tells its parent when the member wants to unlock the rebate or change the review, and
 * it publishes an event to open the rebate page.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import lockSimpleOpen from '@phosphor-icons/core/regular/lock-simple-open.svg';
import thumbsDown from '@phosphor-icons/core/regular/thumbs-down.svg';
import thumbsUp from '@phosphor-icons/core/regular/thumbs-up.svg';

import { StarRow } from '../content/shared/star-row';
import { EventsService } from '../core/events';
import { amount, dollars } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import type { ServiceRecordDetails } from './actions';

type Visit = ServiceRecordDetails;

/** The label of the button that unlocks a visit's rebate; empty if none is locked. */
export function unlock_offer({ available_unlock_rebate_balance, unlock_rebate_percentage }: Visit): string {
  if (!(amount(available_unlock_rebate_balance) > 0)) return '';
  return `Click here to unlock ${dollars(available_unlock_rebate_balance)} (${unlock_rebate_percentage || ''}%) rebate`;
}

/** The rebate of a visit: the button that unlocks it, or the unlocked amount. */
@Component({
  selector: 'visit-rebate',
  imports: [IonButton, IonIcon, StarRow],
  template: `
    @let shown = visit();
    @if (offer(); as offer) {
      <div class="sheet-foot">
        <ion-button expand="block" (click)="unlocking.emit()">
          <ion-icon name="lock-simple-open" aria-hidden="true" slot="start" />{{ offer }}
        </ion-button>
      </div>
    }
    @if (shown.unlocked_rebate_balance) {
      <div class="sheet-foot card-foot small">
        @if (shown.review_details; as review) {
          <div>
            <star-row [review]="review" />&nbsp;
            <ion-icon
              [name]="review.refer_friend === 'Yes' ? 'thumbs-up' : 'thumbs-down'"
              role="img"
              [attr.aria-label]="
                review.refer_friend === 'Yes' ? 'I would refer a friend' : 'I would not refer a friend'
              "
            />
            <br /><button class="link" type="button" (click)="changing.emit()">Change Your Answer</button>
          </div>
        }
        <div>
          <button class="link strong" type="button" (click)="open_rebate()">
            ({{ shown.unlocked_rebate_percentage }}%) Rebate {{ dollars(shown.unlocked_rebate_balance) }}
          </button>
          <br /><span class="quiet">Unlocked {{ shown.unlocked_rebate_date_display }}</span>
        </div>
      </div>
    }
  `,
})
export class VisitRebate {
  readonly visit = input.required<Visit>();
  /**
   * Carries no value: the parent already has the visit that it passed in, and has to do the
   * unlocking.
   */
  readonly unlocking = output();
  readonly changing = output();

  private readonly events = inject(EventsService);
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly dollars = dollars;
  protected readonly offer = computed(() => unlock_offer(this.visit()));

  constructor() {
    // The keys have to match the icon names in the template, including the two that the answer
    // about referring a friend chooses between.
    use_icons({ 'lock-simple-open': lockSimpleOpen, 'thumbs-down': thumbsDown, 'thumbs-up': thumbsUp });
  }

  protected open_rebate(): void {
    this.events.publish('go_to_rebate_page_instant', { need_to_set_top_back_url: true, redirect_to: 'list' });
  }
}
