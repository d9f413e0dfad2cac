/*
 * Renders a row of buttons, one for each program entry. `Programs` supplies the entries, and
 * `tabs` adapts them to this row: it changes one icon and may slip in an entry for the specials. A
 * tap runs the entry's own `tap`, so the template knows nothing of the destinations. Without
 * subscriber data the buttons are disabled, except the one for the specials; counts, stars and
 * states appear once the visitor is signed in.
 */
import { Component, computed, inject } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import arrowUUpLeft from '@phosphor-icons/core/regular/arrow-u-up-left.svg';
import lockSimple from '@phosphor-icons/core/regular/lock-simple.svg';
import percent from '@phosphor-icons/core/regular/percent.svg';
import star from '@phosphor-icons/core/regular/star.svg';
import tag from '@phosphor-icons/core/regular/tag.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { Entry, Programs } from '../core/member/programs';
import { StarBadge } from '../core/views/star-badge';

/** The shop's programs. A guest sees them all, but can only open the specials. */
@Component({
  selector: 'program-tabs',
  imports: [IonBadge, IonButton, IonIcon, StarBadge],
  template: `
    @for (tab of tabs(); track tab.bar) {
      <ion-button fill="clear" [disabled]="!common.subscriber_data && tab.bar !== 'specialmenu'" (click)="tab.tap()">
        <span class="tab">
          <span class="tab-name"><ion-icon [name]="tab.icon" aria-hidden="true" />{{ tab.label }}</span>
          @if (common.signed_in) {
            <span>
              @if (tab.count) {
                <ion-badge color="danger" class="count">{{ tab.count }}</ion-badge>
              }
              <star-badge [stars]="tab.stars" />
              @if (tab.state; as state) {
                <ion-badge [color]="state.color">
                  @if (state.icon) {
                    <ion-icon [name]="state.icon" aria-hidden="true" />
                  }
                  {{ state.text }} <small>{{ state.unit }}</small>
                </ion-badge>
              }
            </span>
          }
        </span>
      </ion-button>
    }
  `,
  host: { class: 'program-tabs' },
})
export class ProgramTabs {
  protected readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly programs = inject(Programs);

  protected readonly tabs = computed<Entry[]>(() => {
    const { reward_coupon_data: reward } = this.common.shop_info;
    // The value of `bar` is also what the template compares to keep this button enabled for
    // guests, so the two must change together.
    const specials: Entry = {
      label: 'Specials',
      icon: 'tag',
      bar: 'specialmenu',
      tap: () => this.pages.go('/online-specials', {}, { return_here: true }),
    };
    // Members who can't earn rewards see the specials instead.
    const no_rewards = !reward || reward.status === '0' || this.common.subscriber_data?.reward_earn_status === '0';
    // The first entry is taken to be the coupons by its position, so `entries()` must return at
    // least one entry, with the coupons in front. The membership entry is copied before its icon
    // changes, which leaves the object from `Programs` as it was.
    const [coupons, ...others] = this.programs
      .entries()
      .map((entry) => (entry.bar === 'membershipmenu' ? { ...entry, icon: 'percent' } : entry));
    // The specials go into second place: entries A, B, C become A, specials, B, C.
    return [coupons!, ...(no_rewards ? [specials] : []), ...others];
  });

  constructor() {
    use_icons({
      'arrow-u-up-left': arrowUUpLeft,
      'lock-simple': lockSimple,
      percent,
      star,
      tag,
      warning,
    });
  }
}
