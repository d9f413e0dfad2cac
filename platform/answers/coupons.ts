import type { CouponItem } from '../../src/core/coupon-actions.ts';
import { type Answers, refuse, success, type Visit } from '../contract.ts';
import { sample_coupons } from '../samples/coupons.ts';
import { type Member, state_of } from '../world.ts';

/** A member's coupons, used and unused; those who have just joined have none. */
export const coupons_of = state_of<Member, CouponItem[]>((member) => (member.customer ? sample_coupons() : []));

const logos = {
  logo_src: '/api/pictures/logo.svg',
  logo_b_src: '/api/pictures/logo.svg',
  dark_mode_logo_src: '/api/pictures/logo-dark.svg',
};

function get_single_coupon_details({ coupon_id }: { coupon_id: string }, { member }: Visit) {
  const coupon = coupons_of(member).find(({ id }) => id === coupon_id);
  if (!coupon) return refuse('Sorry! This coupon is no longer available.');
  coupon.unread = '0';
  return success({ single_coupon_data: { ...coupon, ...logos } });
}

export const coupons: Answers = {
  get_single_coupon_details,
  get_membership_single_coupon_details: ({ coupon_id }) => {
    const coupon = sample_coupons().find(({ id }) => id === coupon_id);
    if (!coupon) return refuse('Sorry! This coupon is no longer available.');
    return success({ single_coupon_data: { ...coupon, ...logos, coupon_count: 2 } });
  },
};
