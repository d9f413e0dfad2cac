import type { EventsService } from '../../core/events';
import type { ProgramModuleData, ShopInfo } from '../../core/server/records';

/** How a card shows what a program offers. */
export interface Offer {
  program: (shop: ShopInfo) => ProgramModuleData | undefined;
  icon: string;
  /** The fields for the headline, the line below it and the small print. */
  fields?: readonly ('coupon_amt' | 'title' | 'sub_title' | 'description')[];
  /** Shown even if the program is off. */
  always?: true;
  open_terms?: (events: EventsService) => void;
}

export const birthday_offer: Offer = {
  program: (shop) => shop.birthday_coupon_data,
  icon: 'star',
  open_terms: (events) => events.publish('OPEN_MODEL:birthday_terms'),
};

export const referral_offer: Offer = {
  program: (shop) => shop.referral_reward_coupon,
  icon: 'users-three',
  open_terms: (events) => events.publish('OPEN_MODEL:referralreward_terms'),
};
