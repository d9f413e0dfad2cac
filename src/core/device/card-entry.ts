import { settings } from '../../settings';

/** The fields in which a card is entered. They belong to the card service, and the app can't read them. */
export const card_parts = ['number', 'expiry', 'cvc'] as const;
export type CardPart = (typeof card_parts)[number];

export interface CardColours {
  text: string;
  background: string;
  placeholder: string;
}

/** The shop's account with the card service. */
interface CardAccount {
  key: string;
  connected_account: string;
}

export interface Billing {
  name: string;
  email: string;
  zip: string;
}

export interface NewCard {
  /** Identifies the card on the shop's server. */
  id: string;
  brand: string;
  last4: string;
}

/** A refusal, in the service's own words. */
export interface CardRefusal {
  error: string;
}

export interface CardEntry {
  /** Adapts the fields to the light or dark theme. */
  restyle(colours: CardColours): void;
  create_card(billing: Billing): Promise<NewCard | CardRefusal>;
  /** Asks the customer's bank to allow later payments, with the entered card or with one that was created from it. */
  confirm_setup(client_secret: string, card: Billing | NewCard['id']): Promise<Pick<NewCard, 'id'> | CardRefusal>;
  destroy(): void;
}

/** Puts the fields into their places. `changed` gets a field's error, or an empty text when it has none. */
export type OpenCardEntry = (
  account: CardAccount,
  places: Record<CardPart, HTMLElement>,
  colours: CardColours,
  changed: (part: CardPart, error: string) => void,
) => Promise<CardEntry>;

/** Returns null when the shop takes no cards, or when the service can't be reached. */
export async function open_card_entry(...[account, ...rest]: Parameters<OpenCardEntry>): Promise<CardEntry | null> {
  if (!account.key && !settings.stand_ins) return null;
  try {
    const service = await (settings.stand_ins?.() ?? import('./stripe-card-entry'));
    return await service.create_card_entry(account, ...rest);
  } catch (error) {
    console.warn('No card service', error);
    return null;
  }
}
