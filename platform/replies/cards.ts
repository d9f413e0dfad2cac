import { randomUUID } from 'node:crypto';

import type { SavedCard } from '../../src/core/server/records.ts';
import { refuse, type Replies, success } from '../contract.ts';
import { type Brand, cards_of_dana, saved_card } from '../samples/cards.ts';
import type { Member } from '../samples/members.ts';
import { state_of } from '../world.ts';

export const cards_of = state_of<Member, SavedCard[]>((member) => (member.customer ? cards_of_dana() : []));

const gone = () => refuse('Sorry! This card is no longer on file.');

/** The member's record contains the default card too. */
function make_default(member: Member, id: string): void {
  for (const card of cards_of(member)) card.is_default = card.id === id ? '1' : '0';
  member.subscriber.primary_card_data = cards_of(member).find((card) => card.id === id) ?? null;
}

/** The card behind an id of the card service, such as "pm_visa_4242". */
export function card_of(method: string): SavedCard {
  const [, brand = 'visa', last4 = '4242'] = method.split('_');
  return saved_card(`card-${randomUUID()}`, brand as Brand, last4, ['12', new Date().getFullYear() + 3]);
}

export const cards = {
  get_save_card_setup_intent: () => success({ card_setup_intent: { client_secret: `seti_${randomUUID()}_secret` } }),
  save_subscriber_card_on_file({ stripe_payment_method_id, name_on_card, zip, set_as_primary }, { member }) {
    const card = { ...card_of(stripe_payment_method_id), name_on_card, zip };
    const saved = cards_of(member);
    saved.push(card);
    if (set_as_primary || saved.length === 1) make_default(member, card.id);
    return success({ saved_card_id: card.id, card_data: card }, 'Your card is saved.');
  },
  get_payment_method_list: (_send, { member }) => success({ card_list_data: cards_of(member) }),
  mark_default_saved_card({ card_saved_row_id }, { member }) {
    if (!cards_of(member).some(({ id }) => id === card_saved_row_id)) return gone();
    make_default(member, card_saved_row_id);
    return success({}, 'This is your primary card now.');
  },
  remove_saved_card({ card_saved_row_id }, { member }) {
    const saved = cards_of(member);
    const at = saved.findIndex(({ id }) => id === card_saved_row_id);
    if (at < 0) return gone();
    const [removed] = saved.splice(at, 1);
    if (removed?.is_default === '1') make_default(member, '');
    return success({}, 'The card is removed.');
  },
  get_subscriber_card_details({ card_id }, { member }) {
    const single_card_data = cards_of(member).find(({ id }) => id === card_id);
    return single_card_data ? success({ single_card_data }) : gone();
  },
  edit_subscriber_card({ card_id, set_as_primary, ...changes }, { member }) {
    const card = cards_of(member).find(({ id }) => id === card_id);
    if (!card) return gone();
    const { name_on_card, card_exp_month, card_exp_year, zip } = changes;
    const last_day = new Date(Number(card_exp_year), Number(card_exp_month), 0);
    Object.assign(card, { name_on_card, card_exp_month, card_exp_year, zip, is_card_expired: last_day < new Date() });
    if (set_as_primary) make_default(member, card_id);
    return success({}, 'Your card is updated.');
  },
} satisfies Replies;
