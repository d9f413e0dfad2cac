/*
 * Lists the shop's offers that are still open to the visitor, as worked out by `open_offers` from
 * the shared app state. For a signed-in member the list depends on which offers were already
 * earned, so the page requests that data and `waiting` stays true until it arrives. The request is
 * made on opening and repeated after a sign-in on this page. `texts` prepares the lines to show
 * for an offer.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import arrowUUpLeft from '@phosphor-icons/core/regular/arrow-u-up-left.svg';
import chat from '@phosphor-icons/core/regular/chat.svg';
import chats from '@phosphor-icons/core/regular/chats.svg';
import gift from '@phosphor-icons/core/regular/gift.svg';
import percent from '@phosphor-icons/core/regular/percent.svg';
import star from '@phosphor-icons/core/regular/star.svg';
import thumbsUp from '@phosphor-icons/core/regular/thumbs-up.svg';
import userCircle from '@phosphor-icons/core/regular/user-circle.svg';
import usersThree from '@phosphor-icons/core/regular/users-three.svg';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { use_styles } from '../core/look/styles';
import { Pages } from '../core/pages/pages';
import { EmptyState } from '../core/views/empty-state';
import { PlaceholderRows } from '../core/views/placeholder-rows';
import { EarnedOffers } from '../entry/shared/earned-offers';
import { HomeNavigation } from '../entry/shared/home-navigation';
import { Offer, open_offers } from '../entry/shared/offers';
import { AppPage } from '../frames/app-page';
import money from '../theme/money.css';

/** All offers of the shop that the visitor hasn't used yet. */
@Component({
  selector: 'app-special-offers-list',
  imports: [AppPage, EmptyState, IonButton, IonIcon, PlaceholderRows],
  templateUrl: './special-offers.page.html',
})
export class SpecialOffersPage {
  private readonly common = inject(CommonService);
  protected readonly events = inject(EventsService);
  protected readonly navigation = inject(HomeNavigation);
  private readonly pages = inject(Pages);

  /**
   * Derived from the shared state, so the page keeps no list of its own that could go stale.
   */
  protected readonly offers = computed(() => open_offers(this.common));
  /** The app doesn't know yet which offers the member has used. */
  protected readonly waiting = computed(() => this.common.signed_in && !this.common.already_earned_offer_data);

  constructor() {
    use_icons({
      'arrow-u-up-left': arrowUUpLeft,
      chat,
      chats,
      gift,
      percent,
      star,
      'thumbs-up': thumbsUp,
      'user-circle': userCircle,
      'users-three': usersThree,
    });
    use_styles(money);
    // Injected here because `inject` needs the construction context; inside the effect's callback
    // it would throw.
    const earned_offers = inject(EarnedOffers);
    // The effect's first run covers the opening of the page. After that, `sign_ins_here` is its
    // one tracked dependency: `untracked` keeps whatever `refresh` or `signed_in` reads from
    // triggering another request, which could otherwise loop as the refresh updates the state.
    effect(() => {
      this.pages.sign_ins_here();
      untracked(() => {
        if (this.common.signed_in) void earned_offers.refresh('load');
      });
    });
    this.events.publish('Refresh:get_main_api_data');
  }

  /** Leaves out duplicates, and the header, which is the offer's title. */
  protected texts({ lines, record }: Offer): (string | undefined)[] {
    // The description is appended even if `lines` already names it, and the filter keeps the first
    // occurrence. For `['header', 'description']` the joined list has "description" twice, and the
    // result is the description alone. Fields that the record lacks come out as undefined.
    return [...lines, 'description' as const]
      .filter((line, at, all) => line !== 'header' && all.indexOf(line) === at)
      .map((line) => record[line]);
  }
}
