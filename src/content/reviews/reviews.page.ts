/*
 * Shows the shop's reviews with their totals on top, and a button that starts the review form. One
 * request supplies both parts: the cached list gives the rows to list-rows and the remaining
 * fields of the reply to the totals card through rest(). Refreshing the page reloads both
 * together.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';

import { cached_list } from '../../core/cache/cached-list';
import { use_icons } from '../../core/look/icons';
import { list_of } from '../../core/cache/cache';
import { Pages } from '../../core/pages/pages';
import { use_styles } from '../../core/look/styles';
import { ListRows, RowOf } from '../../core/views/list-rows';
import { AppPage } from '../../frames/app-page';
import shop from '../../theme/shop.css';
import type { ReviewItem } from '../actions';
import { ReviewCard } from '../shared/review-card';
import { ReviewTotalsCard } from './review-totals';

const reviews = list_of<ReviewItem>('reviewlist_data');

/**
 * The totals card is drawn once rest() has a value. Its count and rating are required inputs, so
 * missing fields are replaced by empty strings.
 */
@Component({
  selector: 'app-reviews',
  imports: [AppPage, IonButton, IonButtons, IonIcon, ListRows, ReviewCard, ReviewTotalsCard, RowOf],
  template: `
    <app-page title="Reviews" refresh_text="Refresh Review List" [refresh]="() => list.reload()">
      <ion-buttons title-end slot="end">
        <ion-button fill="outline" (click)="write()">
          <ion-icon name="plus-circle" aria-hidden="true" slot="start" />Write A Review
        </ion-button>
      </ion-buttons>
      @if (list.rest(); as totals) {
        <review-totals
          [count]="totals.total_review_count ?? ''"
          [totals]="totals.total_star_data"
          [rating]="totals.review_star_html ?? ''"
        />
      }
      <list-rows [list]="list" none="No reviews yet" look="sections">
        <review-card role="listitem" *row="let review of list" [review]="review" [newest]="true" />
      </list-rows>
    </app-page>
  `,
})
export class ReviewsPage {
  private readonly pages = inject(Pages);

  /**
   * The fields named in rows and more belong to the reply of get_review_list. The totals aren't
   * named here; the template takes them from rest().
   */
  protected readonly list = cached_list(() => ({
    list: reviews,
    action: 'get_review_list',
    rows: 'reviewlist_data',
    more: 'is_more_review',
  }));

  constructor() {
    use_styles(shop);
    use_icons({ 'plus-circle': plusCircle });
  }

  /**
   * Goes through start_wizard rather than a plain go, which the review steps use among themselves.
   */
  protected write(): Promise<boolean> {
    return this.pages.start_wizard('/review-form-step1');
  }
}
