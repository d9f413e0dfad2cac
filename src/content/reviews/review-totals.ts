/*
 * Shows the number of reviews as a button that unfolds a bar for each star rating, and below it,
 * if the totals ask for it, the share of customers who would refer the shop. Everything shown is
 * computed from the three inputs; the one state of its own is whether the bars are open.
 */
import { Component, computed, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import chatsCircle from '@phosphor-icons/core/regular/chats-circle.svg';
import minusSquare from '@phosphor-icons/core/regular/minus-square.svg';
import plusSquare from '@phosphor-icons/core/regular/plus-square.svg';

import { to_count } from '../../core/common';
import { written } from '../../core/text/format';
import { use_icons } from '../../core/look/icons';
import { ServerHtml } from '../../core/markup/server-html';
import { decode_form } from '../../core/text/text';
import type { ReviewTotals } from '../actions';
import { StarRow } from '../shared/star-row';

/**
 * The order matters: the position in this list is the number of stars missing from five, and
 * spread relies on it. The words also complete the names of the total_star_ fields.
 */
const counts = ['five', 'four', 'three', 'two', 'one'] as const;

/** The number of reviews. A tap shows how many gave how many stars. */
@Component({
  selector: 'review-totals',
  imports: [IonIcon, ServerHtml, StarRow],
  template: `
    <button class="totals" type="button" [attr.aria-expanded]="open()" (click)="open.set(!open())">
      <ion-icon name="chats-circle" aria-hidden="true" />
      <span>{{ shown_count() }} Reviews</span>
      <ion-icon [name]="open() ? 'minus-square' : 'plus-square'" aria-hidden="true" />
    </button>
    @if (open()) {
      <ul class="spread">
        @for (line of spread(); track line.stars.star_count_data) {
          <li>
            <star-row [review]="line.stars" />
            <i aria-hidden="true" [style.--share]="line.share + '%'"></i>
            <span>{{ line.count }}&nbsp;Review</span>
          </li>
        }
      </ul>
    }
    @if (totals()?.is_show_percentage) {
      <hr />
      <p class="figure">{{ totals()?.testimonial_percentage_data }} %</p>
      <p class="strong">of customers<br />would refer us to friends</p>
      @if (words()) {
        <server-html class="small quiet" [html]="words()" />
      }
    }
  `,
  host: { class: 'section top-module-class' },
})
export class ReviewTotalsCard {
  readonly count = input.required<string>();
  /**
   * May be missing, in which case the count is still shown.
   */
  readonly totals = input<ReviewTotals>();
  /** The shop's rating in its own markup, written as a form value. */
  readonly rating = input.required<string>();

  protected readonly open = signal(false);
  protected readonly shown_count = computed(() => written(this.count()));
  /**
   * A rating that decodes to the bare word Reviews carries no text of its own, so it is treated as
   * empty and the template leaves the block out.
   */
  protected readonly words = computed(() => {
    const words = decode_form(this.rating());
    return words === 'Reviews' ? '' : words;
  });
  /**
   * Scales the bars to the most frequent rating, not to the sum. Counts of 8, 4, 0, 2 and 0 give
   * shares of 100, 50, 0, 25 and 0 percent.
   */
  protected readonly spread = computed(() => {
    const totals = this.totals() ?? {};
    const given = counts.map((name) => to_count(totals[`total_star_${name}`]));
    // The 1 prevents a division of 0 by 0 when there are no reviews, which would give NaN as the
    // width.
    const most = Math.max(...given, 1);
    // Position 1, for example, is the line for four stars: 4 full and 1 black. star_count_data
    // differs from line to line, which the template needs to track them.
    return given.map((count, at) => ({
      stars: {
        full_star_data: String(5 - at),
        half_star_data: '',
        black_star_count: String(at),
        star_count_data: String(5 - at),
      },
      count,
      share: (100 * count) / most,
    }));
  });

  constructor() {
    use_icons({ 'chats-circle': chatsCircle, 'minus-square': minusSquare, 'plus-square': plusSquare });
  }
}
