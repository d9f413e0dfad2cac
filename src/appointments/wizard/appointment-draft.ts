import type { CommonService } from '../../core/common';
import { appointment, ScheduleState } from '../../core/drafts';
import type { AppointmentStep } from './appointment-steps';

/** The earlier draft. Its place and time are cleared if the store has changed, or no longer has the place. */
export function draft_for_store(common: CommonService): ScheduleState {
  const { scheduleData: draft, location_id, has_drop_off_locations, shop_info } = common;
  const { selected_drop_off_location_id: id } = draft;
  const places = has_drop_off_locations ? shop_info.drop_off_location_list! : [];
  const has_place = !id || places.some((row) => row.drop_off_location_id === id);
  if (draft.location_id !== location_id || !has_place) Object.assign(draft, appointment(), { location_id });
  return draft;
}

/** Opens an unfinished edit again. Otherwise the wizard starts with its first step; the entries stay. */
export function first_step(
  draft: ScheduleState,
  { has_drop_off_locations, signed_in }: CommonService,
): AppointmentStep {
  if (draft.from_last_step) return draft.from_last_step.step as AppointmentStep;
  if (has_drop_off_locations && !draft.selected_drop_off_location_id) return 'step0';
  return signed_in ? 'step2' : 'step1';
}
