import { card_parts, type CardPart, type OpenCardEntry } from './card-entry';

const fields: Record<CardPart, [label: string, placeholder: string, whole: RegExp]> = {
  number: ['Card number', '1234 1234 1234 1234', /^\d{15,16}$/],
  expiry: ['Expiry date', 'MM / YY', /^(0[1-9]|1[0-2])\d\d$/],
  cvc: ['Security code', 'CVC', /^\d{3,4}$/],
};
const brands: Record<string, string> = { 3: 'amex', 5: 'mastercard', 6: 'discover' };

/** Cards that the service refuses: at once, or when the bank is asked. All others are good. */
const refused_at_once = '4000000000000002';
const refused_by_bank = '4000000000000341';

/** Plain fields in place of the card service's, for test numbers. Nothing leaves the browser. */
export const create_card_entry: OpenCardEntry = async (_account, places, _colours, changed) => {
  const inputs = {} as Record<CardPart, HTMLInputElement>;
  for (const part of card_parts) {
    const [label, placeholder, whole] = fields[part];
    const input = document.createElement('input');
    Object.assign(input, { placeholder, inputMode: 'numeric', autocomplete: 'off', className: 'native-input' });
    input.setAttribute('aria-label', label);
    const is_whole = (): boolean => whole.test(digits(input));
    // Like the service, it reports no error while the customer is typing.
    input.addEventListener('input', () => is_whole() && changed(part, ''));
    input.addEventListener('change', () =>
      changed(part, is_whole() ? '' : `Your ${label.toLowerCase()} is incomplete.`),
    );
    places[part].replaceChildren(input);
    inputs[part] = input;
  }
  const declined = { error: 'Your card was declined.' };
  const card = () => {
    const number = digits(inputs.number);
    const [brand, last4] = [brands[number.charAt(0)] ?? 'visa', number.slice(-4)];
    return { id: `pm_${brand}_${last4}`, brand, last4 };
  };
  return {
    restyle: () => undefined,
    create_card: async () => (digits(inputs.number) === refused_at_once ? declined : card()),
    confirm_setup: async () =>
      [refused_at_once, refused_by_bank].includes(digits(inputs.number)) ? declined : { id: card().id },
    destroy() {
      for (const input of Object.values(inputs)) input.remove();
    },
  };
};

function digits({ value }: HTMLInputElement): string {
  return value.replace(/\D/g, '');
}
