/*
 * Turns the wizard's draft into the request for an appointment, and compares two such requests.
 * The picked vehicle is looked up among the member's vehicles, and its type decides which id is
 * sent. The tags go through helpers that return the lists to send.
 */
import type { ScheduleState } from '../../core/drafts';
import type { AppointmentRequest } from '../actions';
import { full_name } from '../steps/name-step';
import { sent_reasons, sent_services } from '../steps/tags';
import { member_vehicles, vehicle_of } from '../steps/vehicle-options';

/** The fields to send. */
export function sent_request(draft: ScheduleState): AppointmentRequest {
  const { year, make, model } = vehicle_of(draft);
  const { search_vehicle } = draft;
  // Without the check for an empty choice, a row with an empty vehicle_value would count as
  // picked.
  const vehicle = member_vehicles().find((row) => !!search_vehicle && row.vehicle_value === search_vehicle);
  const is_profile = vehicle?.vehicle_type === 'subs';
  const service_list = sent_services(draft.final_selected_service_tag);
  const symptoms_list = sent_reasons(draft.final_selected_symptom_tag);
  // An empty list has length 0, and spreading 0 adds nothing, so its key is left out of the
  // request.
  return {
    appt_name: full_name(draft),
    appt_email: draft.email,
    appt_phone: draft.phone,
    appt_date: draft.appt_date,
    appt_time: draft.appt_time,
    appt_reach_by: draft.reach_by,
    appt_year: year,
    appt_make: make,
    appt_model: model,
    appt_drop_off: '',
    shuttle_loaner: '',
    ...(service_list.length && { service_list }),
    my_location: draft.my_location,
    ...(symptoms_list.length && { symptoms_list }),
    optional_symptom_notes: draft.optional_symptom_notes,
    optional_service_notes: draft.optional_service_notes,
    drop_off_location_id: draft.selected_drop_off_location_id,
    search_vehicle,
    vehicleprofile_id: (is_profile && vehicle.vehicle_profile_id) || '',
    vehicle_id: (!is_profile && vehicle?.vehicle_id) || '',
  };
}

/** Ignores the day and time: the first request has taken them, so the page clears them. */
export function is_same_appointment(one: AppointmentRequest, other: AppointmentRequest): boolean {
  // Overwriting the two keys keeps their place in the copy, which matters because the texts are
  // compared and the order of keys counts.
  const entered = (request: AppointmentRequest) => JSON.stringify({ ...request, appt_date: '', appt_time: '' });
  return entered(one) === entered(other);
}
