/*
 * Pays through the Stripe plugin, with Apple Pay on iOS and Google Pay otherwise. Loading the
 * module starts the initialisation, and both methods wait for that one promise before they call
 * the plugin.
 */
import { ApplePayEventsEnum, GooglePayEventsEnum, Stripe } from '@capacitor-community/stripe';

import { settings } from '../../settings';
import { device_type } from './platform';
import type { Wallet } from './wallet';

const ready = Stripe.initialize({
  publishableKey: settings.stripe_publishable_key,
  ...(settings.stripe_account && { stripeAccount: settings.stripe_account }),
});

/** The phone's wallets, through the card service's plugin. */
export const phone_wallet: Wallet = {
  async find() {
    await ready;
    if (device_type === 'ios') {
      // The result isn't read: a phone without the wallet shows only by a rejection here, which
      // `find` passes on.
      await Stripe.isApplePayAvailable();
      return 'apple_pay';
    }
    await Stripe.isGooglePayAvailable();
    return 'google_pay';
  },
  async pay(kind, { client_secret, label, amount, country }) {
    await ready;
    const payment = {
      paymentIntentClientSecret: client_secret,
      paymentSummaryItems: [{ label, amount }],
      merchantIdentifier: settings.merchant_identifier,
      countryCode: country,
      currency: 'USD',
    };
    if (kind === 'apple_pay') {
      await Stripe.createApplePay(payment);
      // A sheet that closes with another result, such as a cancelled one, gives false.
      return (await Stripe.presentApplePay()).paymentResult === ApplePayEventsEnum.Completed;
    }
    await Stripe.createGooglePay(payment);
    return (await Stripe.presentGooglePay()).paymentResult === GooglePayEventsEnum.Completed;
  },
};
