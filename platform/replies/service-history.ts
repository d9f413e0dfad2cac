/*
 * Shows the visits of a vehicle and lets the member work on them: manual records, tags, reviews,
 * ratings and locked rebates. A reply finds its entry by one of the ids and changes that object in
 * place, so no separate save follows. Tags and rebates pay out once, because the reply that pays
 * also resets the field that allowed it.
 */
import type { HistoryMode } from '../../src/service_history/actions.ts';
import { refuse, type Replies, success } from '../contract.ts';
import { vehicle_by_filter } from '../garage/garage.ts';
import { add_entry, entry_by, history_of, remove_manual_entries } from '../garage/service-entries.ts';
import { in_days, slashed } from '../dates.ts';
import { manual_entry, type ServiceEntry } from '../samples/service-entries.ts';
import { service_tags } from '../samples/service-items.ts';
import type { Member } from '../samples/members.ts';
import { earn } from './rewards.ts';
import { vehicle_gone } from './vehicles.ts';
import { page_of } from '../page-of.ts';

/**
 * The is_manual values that each mode lets through.
 */
const kind: Record<HistoryMode, ServiceEntry['is_manual'][]> = { all: ['0', '1'], on_file: ['0'], manual: ['1'] };

const not_found = () => refuse('Sorry! We don’t find this visit any more.', 'service_details_not_found');

/**
 * The manual id takes precedence; the RONumber is tried only if no entry has that id.
 */
function entry_of(member: Member, { manual_service_id, ronumber }: { manual_service_id: string; ronumber: string }) {
  return entry_by(member, 'manual_service_id', manual_service_id) ?? entry_by(member, 'RONumber', ronumber);
}

export const service_history = {
  get_vehicle_service_history({ vehicle_filter, mode, service_history_page: page, ...paging }, { member }) {
    const vehicle = vehicle_by_filter(member, vehicle_filter);
    if (!vehicle) return vehicle_gone();
    // Filtering comes before paging, so a page is filled with entries of the requested mode only.
    const entries = history_of(member, vehicle).filter(({ is_manual }) => kind[mode].includes(is_manual));
    return success(page_of(entries, { page, ...paging }, 'service_history_data', 'is_more_service_history'));
  },

  get_single_service_details(send, { member }) {
    const entry = entry_of(member, send);
    return entry
      ? success({ single_service_details: { ...entry, mode: send.mode }, tags_data: service_tags })
      : not_found();
  },

  remove_manual_service_history({ manual_service_id }, { member }) {
    const removed = remove_manual_entries(member, (entry) => entry.manual_service_id === manual_service_id);
    return removed ? success({}, 'The service record is removed.') : not_found();
  },

  save_manual_service({ service_by, service_item, manual_service_date, price_total, type, ...send }, { member }) {
    // The old entry decides between updating and adding. An update whose entry is gone is refused,
    // as it would otherwise come back as a new record.
    const old = entry_by(member, 'manual_service_id', send.manual_service_id);
    if (type === 'updated' && !old) return not_found();
    if (!send.vehicle_id && !send.vehicle_profile_id) return refuse('Sorry! This entry names no vehicle.');
    // A date with a time but no zone is read as local time, so noon keeps the calendar day; a bare
    // date would mean midnight UTC, which is still the day before in western zones. '40' and '$40'
    // both become '$40', and an empty price stays empty. A record without an id gets one from the
    // clock.
    const entry = manual_entry({
      ...send,
      manual_service_id: send.manual_service_id || `m${Date.now()}`,
      serviced_by: service_by,
      day: new Date(`${manual_service_date}T12:00`),
      lines: service_item,
      total: price_total && `$${price_total.replace('$', '')}`,
    });
    // Assigning onto the old object keeps its place in the history. The tags aren't part of the
    // request, so the old ones are put back last, over whatever the new entry holds.
    if (old) Object.assign(old, entry, { already_added_tag_data: old.already_added_tag_data });
    else add_entry(member, entry);
    return success({}, 'Your service record is saved.');
  },

  save_service_tag({ tag_id, ...send }, { member }) {
    const entry = entry_of(member, send);
    if (!entry) return not_found();
    // Read before the status is cleared below. When the tags are saved again, the status is '0'
    // and earn gets 0 stars.
    const stars = entry.tag_service_visit_earn_star_status === '1' ? Number(entry.tag_service_visit_earn_star_val) : 0;
    // The choice replaces the earlier tags as a whole, and ids that match no known tag drop out.
    entry.already_added_tag_data = service_tags.filter(({ id }) => tag_id.includes(id));
    entry.tag_service_visit_earn_star_status = '0';
    return success(earn(member, stars), 'The tags are saved.');
  },

  unlock_rebate_balance({ ronumber }, { member }) {
    const entry = entry_by(member, 'RONumber', ronumber);
    // A missing entry makes this NaN and an unlocked one makes it 0. Both are falsy and lead to
    // the refusal.
    const amount = Number(entry?.available_unlock_rebate_balance);
    if (!entry || !amount) return refuse('Sorry! This rebate is unlocked already.');
    // The balance is text, so it is converted before adding: '5.00' and 2.5 make '7.50'.
    member.rebate = (Number(member.rebate) + amount).toFixed(2);
    Object.assign(entry, {
      available_unlock_rebate_balance: 0,
      unlocked_rebate_balance: amount.toFixed(2),
      unlocked_rebate_percentage: entry.unlock_rebate_percentage,
      unlocked_rebate_date_display: slashed(in_days(0)),
    });
    return success(
      { unlocked_balance: amount.toFixed(2), total_running_rebate_balance: member.rebate },
      'Your rebate is unlocked.',
    );
  },

  update_review({ ronumber, star_rating, refer_friend, review_massege }, { member }) {
    const entry = entry_by(member, 'RONumber', ronumber);
    // Only an existing review can be changed; this reply doesn't create one.
    if (!entry?.review_details) return not_found();
    const points = Number(star_rating);
    // A rating of 3.5 gives 3 full stars, '5' for the half star and 5 - 4 = 1 black star. A rating
    // of 4 gives 4 full stars, an empty half and 1 black star. The sum works for ratings from 0 to
    // 5.
    entry.review_details = {
      ...entry.review_details,
      rating_point: String(points),
      full_star_data: String(Math.floor(points)),
      half_star_data: points % 1 ? '5' : '',
      black_star_count: String(5 - Math.ceil(points)),
      star_count_data: String(points),
      refer_friend: refer_friend === '1' ? 'Yes' : 'No',
      review_massege,
    };
    return success({}, 'Your review is updated.');
  },

  save_checkout_rating_value({ vehicle_checkout_id, rating }, { member }) {
    const entry = entry_by(member, 'vehicle_checkout_id', vehicle_checkout_id);
    if (!entry) return not_found();
    // A later answer replaces the earlier one.
    entry.vehicle_checkout_rating = rating;
    return success({}, 'Thank you for your answer.');
  },
} satisfies Replies;
