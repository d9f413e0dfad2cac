import { TestBed } from '@angular/core/testing';

import { CommonService } from '../core/common';
import type { ProgramModuleData, ShopInfo } from '../core/server/records';
import { explainers } from './explainers';
import { OfferCard } from './shared/offer-card';

const program: ProgramModuleData = { status: '1', header: 'Our offer', coupon_amt: '$15', module_image: 'gift.svg' };
const terms = '*Subject to change. Terms Apply';

test.each<[what: string, dialog: string, shop: ShopInfo, text: string]>([
  ['a program that is on', 'HowBirthdayClubWorkPage', { birthday_coupon_data: program }, `Our offer$15${terms}`],
  ['a program that is off', 'HowBirthdayClubWorkPage', { birthday_coupon_data: { ...program, status: '0' } }, ''],
  [
    'referrals that are off',
    'HowReferralsWorksPage',
    { referral_reward_coupon: { ...program, status: '0' } },
    `Our offer$15${terms}`,
  ],
  [
    'reviews without a picture',
    'HowReviewWorksPage',
    { review_coupon_data: { ...program, module_image: '' } },
    `Our offer$15${terms}`,
  ],
  [
    'the text club, which has no terms',
    'HowTextClubWorkPage',
    { smstext_coupon_data: { ...program, title: 'Chat with us' } },
    'Our offerChat with us',
  ],
])('the offer card of %s', async (_what, dialog, shop_info, text) => {
  TestBed.inject(CommonService).appData = { shop_info };
  const card = TestBed.createComponent(OfferCard);
  card.componentRef.setInput('offer', explainers[dialog]!.offer);
  await card.whenStable();
  expect((card.nativeElement as HTMLElement).textContent.trim()).toBe(text);
});
