import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import { openLink } from '../../core/pages/open-link';
import type { Address } from '../../core/pages/page-row';
import { Pages } from '../../core/pages/pages';
import { Programs } from '../../core/member/programs';
import type { HomeModuleCard } from '../../core/server/records';

/** Opens what the cards and offers of the home pages link to. */
@Service()
export class HomeNavigation {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  readonly programs = inject(Programs);

  /** The app's pages, by the names that a shop's cards use for them. */
  private readonly destinations = new Map<string | undefined, () => unknown>([
    ['specials', () => this.go('/online-specials')],
    ['exclusive_offers', () => this.go('/special-offers-list')],
    ['faq', () => this.go('/faq')],
    ['services', () => this.go('/our-services')],
    ['team', () => this.go('/our-team')],
    ['rewards', () => this.programs.open('go_to_rewards_page_instant')],
    ['membership', () => this.programs.open('go_to_membership_page_instant')],
    ['rebate', () => this.programs.open('go_to_rebate_page_instant')],
    ['payment_methods', () => this.go('/payment-method')],
    ['request_appointment', () => this.events.publish('OPEN_SCHEDULE_STEPS')],
    ['request_quote', () => this.events.publish('OPEN_CONTACT_US_STEPS', { type: 'quote' })],
    ['profile', () => this.go('/profile')],
    ['vehicles', () => this.go('/vehicles')],
    ['ask_question', () => this.events.publish('OPEN_CONTACT_US_STEPS', { type: 'question' })],
    ['activate_promo_code', () => this.go('/activate-code')],
    ['coupons', () => this.go('/unused-coupons')],
    ['refer_friends', () => this.programs.open('go_to_referrals_page_instant')],
  ]);

  /** Opens a card's link: a page of the app, or another web site. */
  follow({ is_custom_url, link_url }: HomeModuleCard): void {
    if (is_custom_url === '1' && link_url) openLink(link_url);
    else this.destinations.get(link_url)?.();
  }

  go(path: Address, params: Record<string, string> = {}): Promise<boolean> {
    return this.pages.go(path, params, { return_here: true });
  }

  /** Opens the page to join a club. A guest has to sign in first. */
  join(path: Address): Promise<boolean> {
    return this.go(this.common.signed_in ? path : '/login');
  }

  write_review(): Promise<boolean> {
    return this.pages.start_wizard('/review-form-step1');
  }

  /** Opens the visit that earned a rebate, or the whole history if the card names no visit. */
  open_service(ronumber = '', vehicle_filter = ''): Promise<boolean> {
    if (!ronumber || !vehicle_filter) return this.go('/history');
    return this.go('/view-single-service-details', { vehicle_filter, ronumber, mode: 'all' });
  }
}
