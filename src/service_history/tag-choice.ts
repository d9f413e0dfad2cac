/*
 * Holds the tags chosen for one visit and saves them. `service_record` loads the visit, `entries`
 * fills the form from the tags it already has, and `toggle` edits that form. `save` sends the ids,
 * updates the cached visit and lists, and passes the reply on to the reward popup. `tag_choice`
 * calls `inject`, so it must run in an injection context such as a field initialiser.
 */
import { computed, inject, Signal } from '@angular/core';

import type { CachedRecord } from '../core/cache/cached-record';
import { entries } from '../core/cache/entries';
import { RewardPopups } from '../core/member/reward-popups';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import type { ServiceTag } from './actions';
import { change_visit, RecordKey, service_record, ServiceRecord } from './service-record';
import { tags_of } from './visits';

export interface TagChoice {
  readonly record: CachedRecord<ServiceRecord>;
  /** At least one tag is required. */
  readonly ready: Signal<boolean>;
  is_chosen(tag: ServiceTag): boolean;
  toggle(tag: ServiceTag): void;
  /** Returns whether the tags are saved and the page is still open. */
  save(): Promise<boolean>;
}

/** The member's choice of tags for a visit. */
export function tag_choice(of: () => RecordKey): TagChoice {
  const api = inject(VehicleApi);
  const rewards = inject(RewardPopups);
  const record = service_record(of);
  const form = entries({ tags: [] as ServiceTag[] }, () => {
    const visit = record.value();
    return visit && { tags: tags_of(visit) };
  });
  // Compares ids, because the visit's tag and the shop's tag may be two objects.
  const is_chosen = (tag: ServiceTag) => form.tags.some(({ id }) => id === tag.id);
  return {
    record,
    ready: computed(() => !!record.value() && form.tags.length > 0),
    is_chosen,
    toggle(tag) {
      // Builds a new array each time. With tags 1 and 2 chosen, toggling 2 leaves 1, and toggling
      // 3 gives 1, 2, 3.
      form.tags = is_chosen(tag) ? form.tags.filter(({ id }) => id !== tag.id) : [...form.tags, tag];
    },
    async save() {
      const visit = record.value();
      if (!visit) return false;
      // Held from before the request, so the cache receives the tags that were sent, even if the
      // member toggles one meanwhile.
      const already_added_tag_data = form.tags;
      const reply = await api.ask('save_service_tag', {
        manual_service_id: visit.manual_service_id,
        ronumber: visit.RONumber,
        tag_id: already_added_tag_data.map(({ id }) => id),
      });
      if (!reply.ok) return false;
      change_visit(of(), { already_added_tag_data });
      return rewards.open_reward_earn_success_popup(reply);
    },
  };
}
