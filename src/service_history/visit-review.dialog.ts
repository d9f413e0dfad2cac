/*
 * Shows one review in a sheet. VisitThanks imports it only when the member opens the review, and
 * passes that review as the required input.
 */
import { Component, input } from '@angular/core';

import type { ReviewItem } from '../content/actions';
import { ReviewCard } from '../content/shared/review-card';
import { AppSheet } from '../core/views/app-sheet';

/** What the member wrote about a visit. */
@Component({
  selector: 'app-visit-review',
  imports: [AppSheet, ReviewCard],
  template: `<app-sheet title="Your Review"><review-card [review]="review()" /></app-sheet>`,
})
export class VisitReviewDialog {
  readonly review = input.required<ReviewItem>();
}
