import type { UiService } from '../../core/popups/ui';

export interface ChargedCard {
  brand: string;
  last4: string;
}

/** Asks the customer before a card is charged. `amount` is written as on the page: "$412.36". */
export async function confirm_charge(
  ui: UiService,
  { brand, last4 }: ChargedCard,
  amount: string,
  shop_name = '',
): Promise<boolean> {
  const about = `From card ending ...${last4 || ''} (${brand || ''}) To ${shop_name}`;
  const choices = [{ text: `Pay ${amount}`, value: true, main: true }];
  return !!(await ui.choose(choices, "You're about to make a payment!", { text: about }));
}
