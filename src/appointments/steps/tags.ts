import type { ChosenTag } from '../../core/drafts';
import type { AppData, Flag, ShopInfo } from '../../core/server/records';

/** A service or a reason that the shop offers: a common one as a button, a further one in a list. */
export interface OfferedTag {
  id: string;
  tag_id: string;
  name: string;
  is_common: Flag;
}

export type TagKind = 'reasons' | 'services';

interface TagWords {
  common: string;
  more: string;
  add: string;
  select: string;
  notes: string;
}

export const tag_words: Record<TagKind, TagWords> = {
  reasons: {
    common: 'SELECT FROM COMMON REASONS',
    more: 'ADD MORE REASONS',
    add: 'Add More Symptoms',
    select: 'Select Symptom',
    notes: '*Optional Symptom Notes',
  },
  services: {
    common: 'SELECT FROM OUR POPULAR SERVICES',
    more: 'ADD MORE SERVICES',
    add: 'Add More Services',
    select: 'Select Service',
    notes: '*Optional Service Notes',
  },
};

export function offered_tags(kind: TagKind, { symptoms_list, service_tag_list }: ShopInfo): OfferedTag[] {
  const tags =
    kind === 'reasons'
      ? (symptoms_list || []).map(({ id, symptom_id, name, common_status }) => ({
          id,
          tag_id: symptom_id,
          name: name || '',
          is_common: common_status,
        }))
      : (service_tag_list || []).map(({ id, tag_id, tag_name, popular_status }) => ({
          id,
          tag_id,
          name: tag_name || '',
          is_common: popular_status,
        }));
  // A tag with another status is one that the shop doesn't offer.
  return tags.filter(({ is_common }) => ['0', '1'].includes(is_common));
}

/** The customer has to choose something, unless the shop offers nothing. */
export function has_tags(kind: TagKind, chosen: readonly ChosenTag[], { appData }: { appData: AppData | null }) {
  return chosen.length > 0 || (!!appData?.shop_info && !offered_tags(kind, appData.shop_info).length);
}

/** The tags to send: first those with a button of their own, then those from the list. */
export function sent_services(chosen: readonly ChosenTag[]) {
  return in_groups(chosen).map(({ id, tag_id, name, type }) => ({ id, tag_id, tag_name: name, type }));
}

export function sent_reasons(chosen: readonly ChosenTag[]) {
  return in_groups(chosen).map(({ id, tag_id, name, type }) => ({ id, symptom_id: tag_id, name, type }));
}

function in_groups(chosen: readonly ChosenTag[]): ChosenTag[] {
  const of_type = (wanted: ChosenTag['type']) => chosen.filter(({ type }) => type === wanted);
  return [...of_type('already_added'), ...of_type('selected_more')];
}
