import { settings } from '../../settings';

/** The fields in which a card is entered. They belong to the card service; the app never sees what stands in them. */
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
  /** By which the shop's server knows the card. */
  id: string;
  brand: string;
  last4: string;
}

/** What the service refuses, in its own words. */
export interface CardRefusal {
  error: string;
}

export interface CardEntry {
  /** Fits the fields to a change between light and dark. */
  restyle(colours: CardColours): void;
  create_card(billing: Billing): Promise<NewCard | CardRefusal>;
  /** Lets the customer's bank agree to later payments: with the card as it is entered, or with one created of it. */
  confirm_setup(client_secret: string, card: Billing | NewCard['id']): Promise<Pick<NewCard, 'id'> | CardRefusal>;
  destroy(): void;
}

/** Puts the fields into their places, and tells of each change whether there is an error in it. */
export type OpenCardEntry = (
  account: CardAccount,
  places: Record<CardPart, HTMLElement>,
  colours: CardColours,
  changed: (part: CardPart, error: string) => void,
) => Promise<CardEntry>;

/** Nothing when the shop takes no cards, or the service can't be reached. */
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
