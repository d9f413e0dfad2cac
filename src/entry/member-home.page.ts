import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import type { MembershipPerk } from '../core/server/records';
import { SessionService } from '../core/member/session';
import { Sheets } from '../core/popups/sheets';
import { EmptyState } from '../core/views/empty-state';
import { PerkRows } from '../core/views/perk-rows';
import { ShopLogo } from '../core/views/shop-logo';
import { AppPage } from '../frames/app-page';
import { HomeCards } from './home-cards';
import { ProgramTabs } from './program-tabs';
import { EarnedOffers } from './shared/earned-offers';
import { ShopHeading } from './shop-heading';
import { shown_cards, steady } from './shown-cards';

/** The member's home page. It renders at once from the cache, and updates when the server replies. */
@Component({
  selector: 'app-member-home',
  imports: [AppPage, EmptyState, HomeCards, IonSkeletonText, PerkRows, ProgramTabs, ShopHeading, ShopLogo],
  templateUrl: './member-home.page.html',
})
export class MemberHomePage {
  protected readonly common = inject(CommonService);
  private readonly earned_offers = inject(EarnedOffers);
  private readonly events = inject(EventsService);
  private readonly session = inject(SessionService);
  private readonly sheets = inject(Sheets);

  private readonly newest = computed(() => shown_cards(this.common));
  protected readonly cards = steady(this.newest);
  protected readonly perks = computed(() => {
    const { shop_info, subscriber_data: member } = this.common;
    return shop_info.is_show_membership_menu ? member?.home_page_membership_perks_data : undefined;
  });
  protected readonly lost = signal(false);

  constructor() {
    void this.follow(this.session.refreshed);
    if (!this.common.just_started) this.events.publish('Refresh:get_main_api_data');

    // The shop counter's button covers the end of the page.
    document.body.classList.add('have-fab-buttons');
    inject(DestroyRef).onDestroy(() => document.body.classList.remove('have-fab-buttons'));
  }

  protected async refresh(): Promise<void> {
    this.events.publish('Refresh:get_main_api_data');
    await this.follow(this.session.get_logged_in_user_data());
    this.cards.set(this.newest());
  }

  protected async open_PerkDetailPage(perk: MembershipPerk): Promise<void> {
    const { type, membership_id } = perk;
    if (type === 'every_purchase') this.events.publish('OPEN_MODEL:membership_terms', { type: 'terms', membership_id });
    else if (type === 'member_coupon') {
      this.events.publish('OPEN_MODEL:membership_terms', { type: 'coupons', membership_id });
    } else {
      await this.sheets.open(async () => (await import('./perk-detail.dialog')).PerkDetailPage, { perk }, 'perk');
    }
  }

  private async follow(refreshed: SessionService['refreshed']): Promise<void> {
    const [outcome] = await Promise.all([refreshed, this.earned_offers.refresh()]);
    this.lost.set(outcome === 'lost');
  }
}
