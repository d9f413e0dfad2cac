/*
 * Prepares what the rating step shows: the choice of ratings, the stars for the chosen one and the
 * categories from the shop's settings. The answers themselves go through the shared review form.
 */
import { Component, computed, inject } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { IonToggle } from '@ionic/angular/ion-toggle';

import { Field } from '../../core/views/field.directive';
import { StarRow } from '../shared/star-row';
import { ReviewForm } from './review-form';
import { ReviewStepFrame } from './review-step';

/**
 * These are strings because is_filled trims review_star as text.
 */
const ratings = ['0.5', '1', '1.5', '2', '2.5', '3', '3.5', '4', '4.5', '5'];

@Component({
  selector: 'app-review-form-step4',
  imports: [Field, IonInput, IonSelect, IonSelectOption, IonTextarea, IonToggle, ReviewStepFrame, StarRow],
  templateUrl: './review-rating.page.html',
})
export class ReviewFormStep4Page {
  protected readonly form = inject(ReviewForm);
  protected readonly ratings = ratings;

  /**
   * Splits the rating into stars: '3.5' gives 3 full, a half marked '5' and 1 black, since 5 - 3.5
   * is rounded down. An empty rating becomes 0 and shows 5 black stars.
   */
  protected readonly stars = computed(() => {
    const stars = Number(this.form.draft.review_star);
    return {
      full_star_data: String(Math.floor(stars)),
      half_star_data: stars % 1 ? '5' : '',
      black_star_count: String(Math.floor(5 - stars)),
      star_count_data: String(stars),
    };
  });
  /**
   * Empty while the settings aren't loaded.
   */
  protected readonly services = computed(() => this.form.settings?.testimonialcategory || []);
}
