/*
 * Describes the wizard as data: the questions, whether the answers suffice, which steps come
 * before and after, and which fields belong to a step. The path runs from the name over the
 * vehicle, place, reasons, services and time to the contact and the review. Nothing is stored
 * here, so the result holds only for the draft and settings passed in. The review checks the
 * answers again, because an edit or a change at the shop can undo an earlier one.
 */
import type { CommonService } from '../../core/common';
import type { ScheduleState } from '../../core/drafts';
import { can_be_reached } from '../steps/contact-method';
import { has_name } from '../steps/name-step';
import type { Step } from '../steps/request-wizard';
import { has_tags } from '../steps/tags';
import { has_vehicle, vehicle_step, vehicle_steps } from '../steps/vehicle-steps';
import type { PlaceSettings } from './appointment-shop';

export type AppointmentStep =
  | 'step0'
  | 'step1'
  | 'step2'
  | 'step2a'
  | 'step2b'
  | 'step3'
  | 'add_symptoms'
  | 'add_services'
  | 'step4'
  | 'step5'
  | 'step6';

/** The steps of an appointment request, computed from what has been entered. */
export function appointment_steps(
  draft: ScheduleState,
  common: CommonService,
  settings: PlaceSettings | null,
): Record<AppointmentStep, Step<AppointmentStep, ScheduleState>> {
  // Members need no name: their vehicle step has no way back to `step1`, and the review doesn't
  // ask for one.
  const { signed_in, shop_info } = common;
  const has_time = !!draft.appt_date && !!draft.appt_time;
  const can_reach = can_be_reached(draft);
  const has_reasons = has_tags('reasons', draft.final_selected_symptom_tag, common);
  const has_services = has_tags('services', draft.final_selected_service_tag, common);
  // Blank text is no place. Without a place, loaded settings that list no locations also pass,
  // since there is nothing to choose. Settings that are still null don't: it isn't known yet
  // whether a choice is needed.
  const has_place = !!draft.my_location.trim() || (!!settings && !settings.my_locations?.length);
  return {
    step0: {},
    step1: { question: "Hi.  What's your name?", ready: has_name(draft), next: 'step2', edits: ['fname', 'lname'] },
    ...vehicle_steps(draft, shop_info, signed_in ? undefined : 'step1'),
    step3: {
      question: 'Where will you be while we work?',
      ready: has_place,
      next: 'add_symptoms',
      back: vehicle_step(draft),
    },
    add_symptoms: {
      question: 'What is the reason for your visit?',
      ready: has_reasons,
      next: 'add_services',
      back: 'step3',
      edits: ['final_selected_symptom_tag'],
    },
    add_services: {
      question: 'What services do you need?',
      ready: has_services,
      next: 'step4',
      back: 'add_symptoms',
      edits: ['final_selected_service_tag'],
    },
    step4: {
      question: 'When can you stop by?',
      ready: has_time,
      next: 'step5',
      back: 'add_services',
      edits: ['appt_date', 'appt_time'],
    },
    step5: { question: 'How can we reach you to confirm?', ready: can_reach, next: 'step6', back: 'step4' },
    step6: {
      ready:
        (signed_in || has_name(draft)) &&
        has_vehicle(draft) &&
        has_place &&
        has_reasons &&
        has_services &&
        has_time &&
        can_reach,
      back: 'step5',
    },
  };
}
