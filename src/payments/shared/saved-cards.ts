/*
 * Creates the shared list of saved cards for `card_list_data`.
 */
import { list_of } from '../../core/cache/cache';
import type { SavedCard } from '../../core/server/records';

export const saved_cards = list_of<SavedCard>('card_list_data');
