import { Component, input } from '@angular/core';

import type { OfferWords } from '../actions';

@Component({
  selector: 'special-offer',
  template: `
    @let words = offer();
    @if (image(); as src) {
      <img class="plate" [src]="src" [alt]="words.image_alt" [title]="words.image_title" />
    }
    <h2 class="offer-value">{{ words.specl_amt }}</h2>
    <h3 class="strong">{{ words.special_title }}</h3>
    <p class="small">{{ words.sub_title }}</p>
    <p class="small strong">Expires: {{ words.expire_date }}</p>
    <p class="small quiet terms">{{ words.final_term_list }}</p>
  `,
  host: { class: 'slip' },
})
export class SpecialOffer {
  readonly offer = input.required<OfferWords>();
  readonly image = input.required<string>();
}
