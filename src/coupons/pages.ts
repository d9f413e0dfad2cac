/*
 * Declares the routes of the coupon pages, whose components load on demand. Both list pages share
 * one component and differ in the mode they hand it, while the detail page falls back to the
 * unused coupons without a coupon_id.
 */
import { page } from '../core/pages/page-row';

const coupons = async () => (await import('./coupons.page')).CouponsPage;
export const pages = [
  page('unused-coupons', 'UnusedCouponsPage', coupons, {
    access: 'member',
    bar: 'couponmenu',
    back: 'home',
    restore: true,
    inputs: { mode: 'unused' },
  }),
  page('used-coupons', 'UsedCouponsPage', coupons, {
    access: 'member',
    bar: 'couponmenu',
    back: 'home',
    restore: true,
    inputs: { mode: 'used' },
  }),
  page('coupon-detail', 'CouponDetailPage', async () => (await import('./coupon-detail.page')).CouponDetailPage, {
    access: 'member',
    bar: 'couponmenu',
    back: '/unused-coupons',
    needs: { ids: ['coupon_id'], else: '/unused-coupons' },
    restore: true,
  }),
];
