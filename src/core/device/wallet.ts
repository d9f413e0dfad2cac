import type { CommonService } from '../common';
import { device_type, on_phone } from './platform';

/** Finds out whether the phone can pay with its own wallet, which the payment pages then offer. */
export async function find_wallet(common: CommonService): Promise<void> {
  if (!on_phone) return;
  const { Stripe } = await import('@capacitor-community/stripe');
  const is_there = (asked: Promise<void>): Promise<boolean> =>
    asked.then(
      () => true,
      () => false,
    );
  if (device_type === 'ios') common.is_apple_pay_available = await is_there(Stripe.isApplePayAvailable());
  else common.is_google_pay_available = await is_there(Stripe.isGooglePayAvailable());
}
