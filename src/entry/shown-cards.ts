import { linkedSignal, Signal, WritableSignal } from '@angular/core';

import type { CommonService } from '../core/common';
import type { HomeModuleCard, SubscriberData } from '../core/server/records';
import { Offer, open_offers } from './shared/offers';
import { may_be_offered_membership } from '../programs/shared/standing';

/** A card to render. A slider's slides are undefined until the app knows which offers are open. */
export interface ShownCard extends HomeModuleCard {
  slides?: readonly Offer[] | undefined;
  /** The shop's picture for the first slide. */
  banner?: string | undefined;
}

const for_everybody = ['custom', 'enrollment_prompt_slider', 'photo_exclusive_offer'];
const for_members = [...for_everybody, 'activate_promo_code', 'membership', 'reward', 'unused_coupons', 'rebate'];

type Home = Pick<CommonService, 'already_earned_offer_data' | 'shop_info' | 'signed_in' | 'subscriber_data'>;

/** The cards of the home page. The server chooses one set for all guests, and one for each member. */
export function shown_cards(home: Home): ShownCard[] {
  const { already_earned_offer_data: earned, shop_info, signed_in, subscriber_data: member } = home;
  const { home_page_new_module_card_list: cards } = signed_in ? (member ?? {}) : shop_info;
  const types = signed_in ? for_members : for_everybody;
  const offers = open_offers(home);
  const slides: Record<string, Offer[]> = {
    enrollment_prompt_slider: offers.filter(({ name }) => is_program(name) && (!member || can_join(name, member))),
    // Members see the programs in the tabs and in the other slider.
    photo_exclusive_offer: signed_in ? offers.filter(({ name }) => !is_program(name)) : offers,
  };
  const is_loaded = !signed_in || !!earned;
  const banner = shop_info.guest_home_banner_data?.guest_home_image;
  return (cards || [])
    .filter(({ type }) => types.includes(type))
    .map((card) => ({
      ...card,
      slides: is_loaded ? slides[card.type] : undefined,
      banner: card.type === 'photo_exclusive_offer' ? banner : undefined,
    }));
}

function is_program(name: Offer['name']): boolean {
  return ['reward_coupon_data', 'rebate_module_data', 'membership_module_data'].includes(name);
}

function can_join(name: Offer['name'], member: SubscriberData): boolean {
  if (name === 'rebate_module_data') return !member.is_rebate_program_enrolled;
  if (name === 'reward_coupon_data') return true;
  return may_be_offered_membership(member);
}

/**
 * Keeps the cards on screen steady. New ones replace them only if that doesn't move the layout; otherwise they show
 * when the member opens the page again or pulls to refresh.
 */
export function steady(fresh: Signal<ShownCard[]>): WritableSignal<ShownCard[]> {
  return linkedSignal<ShownCard[], ShownCard[]>({
    source: fresh,
    computation: (cards, shown) => (!shown?.value.length || same_layout(shown.value, cards) ? cards : shown.value),
  });
}

function same_layout(shown: ShownCard[], cards: ShownCard[]): boolean {
  return (
    shown.length === cards.length &&
    shown.every(({ type, slides }, index) => {
      const { type: new_type, slides: new_slides } = cards[index]!;
      return type === new_type && (!slides || !slides.length === !new_slides?.length);
    })
  );
}
