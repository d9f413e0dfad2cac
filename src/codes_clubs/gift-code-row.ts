/*
 * Draws a gift code as a sliding item whose status line and swipe button follow from the dates in
 * the code. The status line weighs three dates, while the swipe button depends on the activation
 * date alone. A tap and the share button are only reported to the parent, which does the
 * navigation.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonLabel } from '@ionic/angular/ion-label';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import exportIcon from '@phosphor-icons/core/regular/export.svg';
import tag from '@phosphor-icons/core/regular/tag.svg';

import { use_icons } from '../core/look/icons';
import type { ReferralCode } from './actions';

/**
 * A code can hold several of these dates at once, so the furthest stage is tested first. With a
 * sharing date and an activation date but no reward, the line reads "Activated on …"; testing the
 * sharing date first would hide that.
 */
function state_of({ last_shared_date, last_activation_date, reward_added_date }: ReferralCode) {
  if (reward_added_date) return { icon: 'tag', text: `Reward earned on ${reward_added_date}` };
  if (last_activation_date) return { icon: 'check-circle', text: `Activated on ${last_activation_date}` };
  return { icon: 'export', text: last_shared_date ? `Last shared on ${last_shared_date}` : 'Share with a friend!' };
}

/** One gift code of the list. A swipe shows the button to share it. */
@Component({
  selector: 'gift-code-row',
  imports: [IonAvatar, IonIcon, IonItem, IonItemOption, IonItemOptions, IonItemSliding, IonLabel],
  template: `
    @let row = code();
    <ion-item-sliding #sliding>
      <ion-item button [detail]="false" (click)="opened.emit()">
        @if (row.voucher_code_image) {
          <ion-avatar slot="start"><img [src]="row.voucher_code_image" alt="" /></ion-avatar>
        }
        <ion-label>
          <p>Gift Code:</p>
          <h2 class="qty">{{ row.code }}</h2>
          <h3>{{ row.deal_title }}</h3>
          <p class="remark"><ion-icon [name]="state().icon" aria-hidden="true" />{{ state().text }}</p>
        </ion-label>
      </ion-item>
      <ion-item-options side="end">
        @if (row.last_activation_date) {
          <ion-item-option color="dark" disabled>
            <span>This code has<br />already been activated</span>
          </ion-item-option>
        } @else {
          <ion-item-option color="success" (click)="sliding.close(); share.emit()">
            <ion-icon name="export" aria-hidden="true" slot="top" />
            <span>Share<br />Gift</span>
          </ion-item-option>
        }
      </ion-item-options>
    </ion-item-sliding>
  `,
})
export class GiftCodeRow {
  readonly code = input.required<ReferralCode>();
  readonly opened = output();
  /**
   * The template closes the sliding item just before this is emitted. After an activation a
   * disabled option takes the button's place, so the event no longer occurs.
   */
  readonly share = output();

  protected readonly state = computed(() => state_of(this.code()));

  constructor() {
    // The keys must match the icon names that `state_of` returns. `export` is a reserved word, so
    // the import has another name and gets its icon name here.
    use_icons({ 'check-circle': checkCircle, export: exportIcon, tag });
  }
}
