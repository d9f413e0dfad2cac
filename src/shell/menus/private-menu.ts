/*
 * Builds the rows of the member's menu from the shop's settings and the member's record. `entries`
 * puts together the fixed rows, leaves out those that the shop or the member doesn't qualify for,
 * and appends the rows from `Programs`. Each row carries its own `tap`, so the template needs no
 * knowledge of where a row leads. The constructor supplies the icons that rows refer to by name.
 */
import { Component, computed, inject } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonMenu } from '@ionic/angular/ion-menu';
import arrowUUpLeft from '@phosphor-icons/core/regular/arrow-u-up-left.svg';
import creditCard from '@phosphor-icons/core/regular/credit-card.svg';
import identificationCard from '@phosphor-icons/core/regular/identification-card.svg';
import invoice from '@phosphor-icons/core/regular/invoice.svg';
import lockSimple from '@phosphor-icons/core/regular/lock-simple.svg';
import signOut from '@phosphor-icons/core/regular/sign-out.svg';
import star from '@phosphor-icons/core/regular/star.svg';
import tag from '@phosphor-icons/core/regular/tag.svg';
import userCircle from '@phosphor-icons/core/regular/user-circle.svg';
import users from '@phosphor-icons/core/regular/users.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { CommonService, to_count } from '../../core/common';
import { use_icons } from '../../core/look/icons';
import type { Address } from '../../core/pages/page-row';
import { Pages } from '../../core/pages/pages';
import { Entry, Programs } from '../../core/member/programs';
import { badge_count } from '../../core/text/text';
import { LogOut } from '../log-out';
import { MenuHead } from './menu-head';

/** The member's menu, with the stars to earn and the number of open items. */
@Component({
  selector: 'private-menu',
  imports: [IonBadge, IonContent, IonIcon, IonItem, IonLabel, IonList, IonMenu, MenuHead],
  templateUrl: './private-menu.html',
})
export class PrivateMenu {
  protected readonly common = inject(CommonService);
  protected readonly log_out = inject(LogOut);
  private readonly pages = inject(Pages);
  private readonly programs = inject(Programs);

  /**
   * Being computed, the list is rebuilt only after a signal that it read has changed. `member` may
   * be missing, hence the optional chaining.
   */
  protected readonly entries = computed<Entry[]>(() => {
    const { common } = this;
    const shop = common.shop_info;
    const member = common.subscriber_data;
    // Stars depend on the next step: sharing codes once they are assigned ("1"), requesting them
    // before. The test at `stars` below is looser: "0" is a non-empty string and so gives the
    // stars for requesting, while an empty or missing value gives 0.
    const code_action = member?.is_code_assigned === '1' ? 'share_referral_codes' : 'request_referral_codes';

    // A row whose condition fails becomes `false` and keeps its place until the filter at the end.
    // The `!!` matters: without it an undefined or empty setting would stay in the list as itself,
    // and the filter removes nothing but `false`.
    const entries: (Entry | false)[] = [
      {
        label: 'Profile',
        icon: 'user-circle',
        bar: 'profilemenu',
        tap: this.opens('/profile'),
        stars: to_count(member?.total_account_profile_star_count),
      },
      !!shop.is_payment_integration_done && {
        label: 'Payment Methods',
        icon: 'credit-card',
        bar: 'payment_method',
        tap: this.opens('/payment-method'),
        stars: common.stars_for('add_payment_method'),
      },
      !!shop.is_payment_integration_done && {
        label: 'Invoices',
        icon: 'invoice',
        bar: 'invoice',
        tap: this.opens('/invoice-list', { invoice_list_status: 'open' }),
        count: badge_count(common.open_invoice_count),
      },
      !!shop.is_show_referral_menu &&
        shop.referral_reward_coupon?.status === '1' &&
        member?.referral_reward_status === '1' && {
          label: 'Refer Friends',
          icon: 'users',
          bar: 'referralmenu',
          // This row goes through `Programs` by an action's name, unlike the rows above, which
          // open a page by its path.
          tap: () => this.programs.open('go_to_referrals_page_instant'),
          stars: member.is_code_assigned ? common.stars_for(code_action) : 0,
        },
      ...this.programs.entries(),
    ];
    // Keeps the order and narrows the type to `Entry[]`, as the comparison rules out `false`.
    return entries.filter((entry) => entry !== false);
  });

  constructor() {
    // The keys are the names used in `icon`. Some belong to no row above: "lock-simple" and
    // "warning", for instance, are the names that the program states use.
    use_icons({
      'arrow-u-up-left': arrowUUpLeft,
      'credit-card': creditCard,
      'identification-card': identificationCard,
      invoice,
      'lock-simple': lockSimple,
      'sign-out': signOut,
      star,
      tag,
      'user-circle': userCircle,
      users,
      warning,
    });
  }

  /**
   * Returns a function, so that building the list doesn't navigate; the page opens on the tap.
   * `return_here` lets the header's arrow lead back to the page under the menu.
   */
  private opens(path: Address, params = {}): () => Promise<boolean> {
    return () => this.pages.go(path, params, { return_here: true });
  }
}
