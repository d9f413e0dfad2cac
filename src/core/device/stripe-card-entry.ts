/*
 * Mounts Stripe's three card inputs in the given places, reports their errors through `changed`,
 * and turns Stripe's replies into an id or a refusal. The inputs come from one `elements` group,
 * so requests pass only the number element and Stripe finds the expiry and security code itself.
 * Both requests run inside `catch_refusal`, so returned and thrown errors reach the caller in one
 * shape.
 */
import { loadStripe } from '@stripe/stripe-js/pure';
import type { StripeElementStyle } from '@stripe/stripe-js';

import { type Billing, type CardColours, type CardRefusal, card_parts, type OpenCardEntry } from './card-entry';

const alarm = '#fa755a';

function style_of({ text, background, placeholder }: CardColours): StripeElementStyle {
  return {
    base: { color: text, backgroundColor: background, '::placeholder': { color: placeholder } },
    invalid: { color: alarm, iconColor: alarm },
  };
}

const font: StripeElementStyle['base'] = {
  lineHeight: '24px',
  fontFamily: '"Helvetica Neue", Helvetica, sans-serif',
  fontSmoothing: 'antialiased',
  fontSize: '16px',
};

/** The service refuses empty texts. */
function details({ name, email, zip }: Billing) {
  // An empty text spreads to nothing, so its field is absent: with only the zip "12345" the result
  // is { address: { postal_code: '12345' } }.
  return { ...(name && { name }), ...(email && { email }), ...(zip && { address: { postal_code: zip } }) };
}

/** The service returns most errors, but throws a few. */
async function catch_refusal<T>(request: () => Promise<T | CardRefusal>): Promise<T | CardRefusal> {
  try {
    // Without this `await` a rejected promise would leave the function past the `catch`.
    return await request();
  } catch (error) {
    return refusal(error);
  }
}

function refusal(error: unknown): CardRefusal {
  // `||` also replaces an empty message, so a refusal always has a text to show.
  return { error: (error as { message?: string } | undefined)?.message || 'Sorry! The card could not be checked.' };
}

/** The card service itself. Its script loads from its own host. */
export const create_card_entry: OpenCardEntry = async ({ key, connected_account }, places, colours, changed) => {
  const stripe = await loadStripe(key, connected_account ? { stripeAccount: connected_account } : {});
  if (!stripe) throw new Error('The card service needs a browser');
  const fields = stripe.elements();
  const style = style_of(colours);
  // `base` is merged by itself, since spreading `style` over the font settings would replace the
  // whole `base` and lose them.
  const options = { style: { ...style, base: { ...font, ...style.base } } };
  const number = fields.create('cardNumber', options);
  const elements = { number, expiry: fields.create('cardExpiry', options), cvc: fields.create('cardCvc', options) };
  for (const part of card_parts) elements[part].mount(places[part]);
  // A change without an error reports an empty text, which tells the caller that the earlier
  // message no longer holds.
  elements.number.on('change', ({ error }) => changed('number', error?.message ?? ''));
  elements.expiry.on('change', ({ error }) => changed('expiry', error?.message ?? ''));
  elements.cvc.on('change', ({ error }) => changed('cvc', error?.message ?? ''));

  return {
    restyle(colours) {
      const options = { style: style_of(colours) };
      elements.number.update(options);
      elements.expiry.update(options);
      elements.cvc.update(options);
    },
    create_card: (billing) =>
      catch_refusal(async () => {
        const card = { type: 'card' as const, card: number, billing_details: details(billing) };
        const { paymentMethod, error } = await stripe.createPaymentMethod(card);
        if (!paymentMethod) return refusal(error);
        return { id: paymentMethod.id, brand: paymentMethod.card?.brand ?? '', last4: paymentMethod.card?.last4 ?? '' };
      }),
    confirm_setup: (client_secret, card) =>
      catch_refusal(async () => {
        // A string is the id of an existing payment method; otherwise the card in the fields is
        // used, with its billing details.
        const payment_method = typeof card === 'string' ? card : { card: number, billing_details: details(card) };
        const { setupIntent, error } = await stripe.confirmCardSetup(client_secret, { payment_method });
        const confirmed = setupIntent?.payment_method;
        if (!confirmed) return refusal(error);
        // Stripe gives the payment method as an id or as an expanded object.
        return { id: typeof confirmed === 'string' ? confirmed : confirmed.id };
      }),
    destroy() {
      for (const part of card_parts) elements[part].destroy();
    },
  };
};
