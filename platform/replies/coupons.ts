/*
 * Lists a member's coupons, shows single ones, marks them as used and turns voucher codes into new
 * coupons. The replies for members work on the list from coupons_of and change its coupons in
 * place, so a coupon that is read, used or added shows up in later lists and counts. Used coupons
 * stay in the list; status "1" sets them apart.
 */
import { refuse, type Replies, type RequestContext, success } from '../contract.ts';
import { in_days, slashed } from '../dates.ts';
import { profile_of } from '../garage/garage.ts';
import { page_of } from '../page-of.ts';
import { promo_coupon, sample_coupons, vehicle_coupon, vehicle_coupon_id } from '../samples/coupons.ts';
import { member_counts, unread_counts } from '../talk/counts.ts';
import { coupons_of } from '../talk/coupons.ts';

const logos = {
  logo_src: '/api/pictures/logo.svg',
  logo_b_src: '/api/pictures/logo.svg',
  dark_mode_logo_src: '/api/pictures/logo-dark.svg',
};

/**
 * Opening a coupon also marks it as read. That happens before unread_counts runs, so the counts in
 * the reply no longer include this coupon.
 */
function get_single_coupon_details({ coupon_id }: { coupon_id: string }, { member }: RequestContext) {
  const coupon = coupons_of(member).find(({ id }) => id === coupon_id);
  if (!coupon) return refuse('Sorry! This coupon is no longer available.');
  coupon.unread = '0';
  return success({ single_coupon_data: { ...coupon, ...logos }, ...unread_counts(member) });
}

/** A code for any visit, and one for a single vehicle. */
const plain_code = 'WINTER10';
const vehicle_code = 'OILFORLIFE';

export const coupons = {
  get_coupons({ mode, ...paging }, { member }) {
    // Mode "used" selects status "1"; any other mode selects all the rest. Both sides are compared
    // as booleans, which covers the two tabs with one test.
    const coupons = coupons_of(member).filter(({ status }) => (status === '1') === (mode === 'used'));
    return success({
      ...page_of(coupons, paging, 'coupon_list_data', 'is_more_coupon'),
      ...member_counts(member),
    });
  },

  coupon_mark_as_used({ id }, { member }) {
    const coupon = coupons_of(member).find((coupon) => coupon.id === id);
    // A coupon can be used once: a second request gets the same refusal as an unknown id.
    if (!coupon || coupon.status === '1') return refuse('Sorry! This coupon is no longer available.');
    // A used coupon is no longer unread either, so it drops out of the unread counts sent below.
    Object.assign(coupon, { status: '1', unread: '0', coupon_status: 'used', used_date: slashed(in_days(0)) });
    return success(unread_counts(member), 'The coupon is marked as used.');
  },

  activate_voucher_code_new({ voucher_code_data: { voucher_code, vehicle_profile_id } }, { member }) {
    const coupons = coupons_of(member);
    if (voucher_code === plain_code) {
      // The list itself records which codes were activated. Used coupons stay in it, so a code
      // can't be activated again after its coupon is spent.
      if (coupons.some(({ promo_code }) => promo_code === plain_code))
        return refuse('You have used this code already.');
      coupons.unshift(promo_coupon(plain_code));
      return success({}, 'Your code is activated.');
    }
    if (voucher_code !== vehicle_code) return refuse('We don’t know this code.');
    if (coupons.some(({ id }) => id === vehicle_coupon_id)) return refuse('You have used this code already.');
    // The vehicle code needs a vehicle. Without one nothing is added yet: the refusal has no
    // message but the marker "no_vehicle", and it carries the code so that the request can be
    // repeated with a vehicle.
    if (!vehicle_profile_id) {
      return refuse('', 'no_vehicle', { code: voucher_code, deal_title: 'Three oil changes', affiliate_image_url: '' });
    }
    // The vehicle must be in the member's own garage; its data is written into the coupon and
    // repeated in the reply.
    const profile = profile_of(member, vehicle_profile_id);
    if (!profile) return refuse('Sorry! We don’t find this vehicle any more.');
    const { year, make, model, trim } = profile;
    coupons.unshift(
      vehicle_coupon({ vehicle_year: year, vehicle_make: make, vehicle_model: model, vehicle_trim: trim }),
    );
    return success({
      vehicle_profile_year: year,
      vehicle_profile_make: make,
      vehicle_profile_model: model,
      vehicle_profile_trim: trim,
    });
  },
  get_single_coupon_details,
  // This one looks in the samples, not in the member's list, so it needs no member and marks
  // nothing as read.
  get_membership_single_coupon_details: ({ coupon_id }) => {
    const coupon = sample_coupons().find(({ id }) => id === coupon_id);
    if (!coupon) return refuse('Sorry! This coupon is no longer available.');
    return success({ single_coupon_data: { ...coupon, ...logos, coupon_count: 2 } });
  },
} satisfies Replies;
