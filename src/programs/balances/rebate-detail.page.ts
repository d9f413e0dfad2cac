/*
 * Shows the rebate balance, a card from the server if there is one, and the day of enrolment.
 * Balance and day come from `rest`, the part of the history's reply beside its rows, so refreshing
 * the page reloads the history. The card comes from the member's own data instead, and a click or
 * the Enter key on it opens the visit it names.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import arrowUUpLeft from '@phosphor-icons/core/regular/arrow-u-up-left.svg';

import { CommonService } from '../../core/common';
import { amount, dollars } from '../../core/text/format';
import { use_icons } from '../../core/look/icons';
import { RecordOf } from '../../core/views/record.directive';
import { HomeNavigation } from '../../entry/shared/home-navigation';
import { ValueCard } from '../../entry/shared/value-card';
import { ProgramPage } from '../program-page';
import { EnrolledCard } from './enrolled-card';
import { rebate_history } from './histories';

@Component({
  selector: 'app-rebate-detail',
  imports: [EnrolledCard, IonIcon, ProgramPage, RecordOf, ValueCard],
  template: `
    <program-page program="rebate" [refresh]="() => history.reload()">
      <ng-container *record="let shown of record">
        <div class="section top-module-class">
          <h2 class="card-label">Rebate Balance<ion-icon name="arrow-u-up-left" aria-hidden="true" /></h2>
          <p class="figure long">{{ dollars(balance()) }}</p>
          <p class="strong">
            {{ balance() > 0 ? 'Redeem on next visit!' : 'Unlock dollars after every visit!' }}
          </p>
        </div>
        @if (card(); as card) {
          <value-card [card]="card" (click)="open_visit()" (keydown.enter)="open_visit()" />
        }
        <enrolled-card program="rebate" [since]="shown.first_enroll_date ?? ''" />
      </ng-container>
    </program-page>
  `,
})
export class RebateDetailPage {
  protected readonly history = rebate_history();
  /**
   * Both are passed on uncalled, so the directive can read the current values itself.
   */
  protected readonly record = { value: this.history.rest, loading: this.history.loading };
  private readonly common = inject(CommonService);
  private readonly navigation = inject(HomeNavigation);

  protected readonly dollars = dollars;
  /**
   * A balance below zero counts as 0: -4 shows as 0 with the text about unlocking dollars, while
   * 12.45 invites the member to redeem.
   */
  protected readonly balance = computed(() => Math.max(amount(this.history.rest()?.rebatebalance), 0));
  /** The server's own card about the rebate for this member. */
  protected readonly card = computed(() => {
    const { is_custom_rebate_module_available, home_page_new_module_card_list } = this.common.subscriber_data ?? {};
    // The flag decides first: unless it is set, the result is falsy and no card is drawn, even if
    // the list has one. Of several rebate cards, the first is used.
    return is_custom_rebate_module_available && home_page_new_module_card_list?.find(({ type }) => type === 'rebate');
  });

  constructor() {
    use_icons({ 'arrow-u-up-left': arrowUUpLeft });
  }

  protected open_visit(): void {
    // Without a card, `||` supplies an empty object and both values become empty strings.
    const { ronumber = '', vehicle_filter = '' } = this.card() || {};
    void this.navigation.open_service(ronumber, vehicle_filter);
  }
}
