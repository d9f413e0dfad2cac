/*
 * Lists a member's gift codes for one mode, shared or not yet shared, and leads on to a code's
 * details, to sharing it or to the questions page. The mode comes from the route and selects the
 * title, the empty text, the cached list and the request. Choosing the other segment sets nothing
 * here: it navigates to the other route, which supplies the other mode.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import question from '@phosphor-icons/core/regular/question.svg';

import { cached_list } from '../core/cache/cached-list';
import { use_icons } from '../core/look/icons';
import { list_of } from '../core/cache/cache';
import { Pages } from '../core/pages/pages';
import { ListRows, RowOf } from '../core/views/list-rows';
import { SegmentBar } from '../core/views/segment-bar';
import { AppPage } from '../frames/app-page';
import type { ReferralCode, SharedMode } from './actions';
import { GiftCodeRow } from './gift-code-row';
import { code_list_page, GiftCodes } from './gift-codes';

/**
 * Indexed by mode in the template, so a further mode would need an entry here as well as a segment
 * and a route.
 */
const words = {
  not_shared: { title: 'Refer Friends', none: 'You have shared all your codes.' },
  shared: { title: 'Referrals', none: 'You have not shared any codes yet.' },
};

/** The gift codes that the member can still share, or those already shared. */
@Component({
  selector: 'app-gift-codes',
  imports: [AppPage, GiftCodeRow, IonButton, IonButtons, IonIcon, ListRows, RowOf, SegmentBar],
  template: `
    <app-page [title]="words[mode()].title" look="on-cover" [refresh]="() => codes.reload()">
      <segment-bar header [segments]="segments" [value]="mode()" (valueChange)="pages.go(code_list_page($event))">
        <ion-buttons slot="end">
          <ion-button fill="clear" (click)="pages.go('/referrals-details', { list: mode() })">
            <ion-icon name="question" aria-hidden="true" slot="start" />Need more codes
          </ion-button>
        </ion-buttons>
      </segment-bar>
      <list-rows look="strip" [list]="codes" [none]="words[mode()].none">
        <gift-code-row
          *row="let code of codes"
          [code]="code"
          (opened)="codes.open_row('/gift-code-detail', { voucher_code_id: code.id }, { gift_code: code })"
          (share)="share(code)"
        />
      </list-rows>
    </app-page>
  `,
})
export class GiftCodesPage {
  readonly mode = input.required<SharedMode>();

  private readonly gift_codes = inject(GiftCodes);
  protected readonly pages = inject(Pages);

  /**
   * A template reaches only members of its class, so the imported function and the constant after
   * it are exposed as fields.
   */
  protected readonly code_list_page = code_list_page;
  protected readonly words = words;
  protected readonly segments = [
    ['not_shared', 'Not Shared'],
    ['shared', 'Shared'],
  ] as const;
  /**
   * The mode is part of the cache key, 'gift_codes/shared' or 'gift_codes/not_shared', which keeps
   * the two lists apart. Reading it inside the callback matters because a required input has no
   * value yet while fields are initialised.
   */
  protected readonly codes = cached_list(() => ({
    list: list_of<ReferralCode>(`gift_codes/${this.mode()}`),
    action: 'get_referral_code_list',
    send: { mode: this.mode() },
    rows: 'referrals_code_list_data',
    more: 'is_more_code',
    refused: this.gift_codes.leave_when_off,
  }));

  constructor() {
    use_icons({ question });
  }

  protected async share({ id: voucher_code_id }: ReferralCode): Promise<void> {
    // Saved before the navigation, while the list is still on the page.
    await this.codes.save_scroll_position();
    // Handing over the mode lets the back button of the sharing page return to the list the member
    // came from.
    await this.pages.go('/share-gift-code', { voucher_code_id }, { hand_over: { codes_opened_by: this.mode() } });
  }
}
