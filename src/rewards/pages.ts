import { page, PageRow, unbuilt } from '../core/page-row';

const coupons = async () => (await import('./coupons.page')).CouponsPage;
const promo_code = async () => (await import('../codes_clubs/shared/promo-code.page')).PromoCodePage;

export const pages: readonly PageRow[] = [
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
  page('activate-code', 'ActivateCodePage', promo_code, {
    access: 'member',
    bar: 'activate_codemenu',
    restore: true,
    inputs: { title: 'Promotions', back: 'Cancel' },
  }),
];
