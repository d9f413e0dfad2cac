/*
 * Lists remarks below a visit, each with its own condition, so several can appear together or none
 * at all. The offer to write a review needs both the visit's own flag and a shop coupon with
 * status '1'. Tapping a remark tells the parent, opens the review in a sheet or publishes an event
 * for the rewards page.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import chatCircleText from '@phosphor-icons/core/regular/chat-circle-text.svg';
import star from '@phosphor-icons/core/regular/star.svg';
import tag from '@phosphor-icons/core/regular/tag.svg';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { Sheets } from '../core/popups/sheets';
import type { ServiceRecordDetails } from './actions';

/** The stars and the review of a visit, or the offer to write one. */
@Component({
  selector: 'visit-thanks',
  imports: [IonIcon],
  template: `
    @let shown = visit();
    @if (shown.show_write_review_btn && offer()?.status === '1') {
      <p class="remark">
        <ion-icon name="tag" aria-hidden="true" />
        <button class="link" type="button" (click)="reviewing.emit()">{{ offer()!.one_line_title }}</button>
      </p>
    }
    @if (shown.review_date && shown.review_type === '1') {
      <p class="remark">
        <ion-icon name="chat-circle-text" aria-hidden="true" />
        <button class="link" type="button" (click)="open_review()">
          You Reviewed This Visit On {{ shown.review_date }}
        </button>
      </p>
    }
    @if (shown.reward_added_date) {
      <p class="remark">
        <ion-icon name="star" aria-hidden="true" />
        <button class="link" type="button" (click)="open_rewards()">
          This visit earned you {{ shown.added_reward_star }} stars on {{ shown.reward_added_date }}
        </button>
      </p>
    }
    @if (shown.checkout_reward_star_count) {
      <p class="remark">
        <ion-icon name="star" aria-hidden="true" />
        <button class="link" type="button" (click)="open_rewards()">
          For checking out you earned {{ shown.checkout_reward_star_count }} stars for this visit
        </button>
      </p>
    }
  `,
})
export class VisitThanks {
  readonly visit = input.required<ServiceRecordDetails>();

  /**
   * The parent has to open the form for the review; this component only reports the tap.
   */
  readonly reviewing = output();

  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly sheets = inject(Sheets);

  /** The reward for a review. */
  protected readonly offer = computed(() => this.common.shop_info.review_coupon_data);

  constructor() {
    // The keys are the icon names in the template. Both remarks about earned stars share the one
    // star icon.
    use_icons({ 'chat-circle-text': chatCircleText, star, tag });
  }

  /**
   * Loads the dialog's code on the first tap, which keeps it out of the code that shows the visit.
   */
  protected async open_review(): Promise<void> {
    // The remark depends on the review's date and type, not on these details, so they can be
    // absent while the button is there. The tap then does nothing.
    const review = this.visit().review_details;
    if (review)
      await this.sheets.open(async () => (await import('./visit-review.dialog')).VisitReviewDialog, { review });
  }

  protected open_rewards(): void {
    // Only publishes the request; a subscriber to this event has to open the page.
    this.events.publish('go_to_rewards_page_instant', { need_to_set_top_back_url: true, redirect_to: 'list' });
  }
}
