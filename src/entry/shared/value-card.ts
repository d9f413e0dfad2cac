/*
 * Renders a card as a large value in two parts, with an icon, some lines of text and a closing
 * line. A table maps the card's type to the fields that hold these texts, so one template serves
 * several types. `is_value_card` tells whether a type is in that table, and a parent has to ask it
 * before it renders this component.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import arrowUUpRight from '@phosphor-icons/core/regular/arrow-u-up-right.svg';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';
import percent from '@phosphor-icons/core/regular/percent.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { use_icons } from '../../core/look/icons';
import type { HomeModuleCard } from '../../core/server/records';

/**
 * Limits the table to field names of the card, so a misspelt one fails to compile. The balance is
 * ruled out as a text.
 */
type Text = Exclude<keyof HomeModuleCard, 'rewardbalance'>;

/** The fields with the value and the texts below it. */
const value_cards: Record<string, { icon: string; value: readonly [Text, Text]; reasons: readonly Text[] }> = {
  membership: {
    icon: 'percent',
    value: ['annual_fee_display', 'membership_top_title'],
    reasons: ['click_here_text', 'year_free_text'],
  },
  unused_coupons: { icon: 'warning', value: ['title_first_part', 'title_second_part'], reasons: ['don_miss_text'] },
  rebate: {
    icon: 'arrow-u-up-right',
    value: ['title_first_part', 'title_second_part'],
    reasons: ['click_here_text'],
  },
};

/**
 * A new type of value card needs just a row in the table to pass here.
 */
export function is_value_card({ type }: HomeModuleCard): boolean {
  return type in value_cards;
}

/** A card of the home page that tells the member of something valuable, such as unused coupons. */
@Component({
  selector: 'value-card',
  imports: [IonIcon],
  template: `
    @let shown = card();
    @let texts = about();
    <h2 class="card-value">
      <span>
        <span>{{ shown[texts.value[0]] }}</span>&ngsp;<span class="second">{{ shown[texts.value[1]] }}</span>
      </span>
      <ion-icon [name]="texts.icon" aria-hidden="true" />
    </h2>
    @for (reason of texts.reasons; track reason) {
      <h3>{{ shown[reason] }}</h3>
    }
    @if (shown.link_text || shown.coupon_expire_text; as more) {
      <p class="card-more">{{ more }}<ion-icon name="caret-right" aria-hidden="true" /></p>
    }
  `,
  host: { '[class]': "'app-custom-module ' + (card().class ?? '')", role: 'link', tabindex: '0' },
})
export class ValueCard {
  readonly card = input.required<HomeModuleCard>();

  /**
   * The assertion holds only for types in the table. With another type this would be undefined,
   * and the template would fail on `texts.value`.
   */
  protected readonly about = computed(() => value_cards[this.card().type]!);

  constructor() {
    // These names have to match the `icon` values in the table, plus the caret that the template
    // uses itself.
    use_icons({ 'arrow-u-up-right': arrowUUpRight, 'caret-right': caretRight, percent, warning });
  }
}
