/*
 * Computes from a draft and the sign-in state how the steps follow each other and which are
 * complete. A question goes from step1 straight to step3, while a quote visits a vehicle step in
 * between; both end with step4 and the review in step5. `contact_steps` builds a new record on
 * each call, so it has to be called again to reflect later entries.
 */
import type { CommonService } from '../../core/common';
import type { ContactUsState } from '../../core/drafts';
import { can_be_reached } from '../steps/contact-method';
import { has_name } from '../steps/name-step';
import type { Step } from '../steps/request-wizard';
import { has_tags } from '../steps/tags';
import { has_vehicle, vehicle_step, vehicle_steps } from '../steps/vehicle-steps';

export type ContactStep = 'step1' | 'step2' | 'step2a' | 'step2b' | 'step3' | 'step4' | 'step5';

/** The customer has written the question, or chosen the vehicle for the quote. */
export function has_begun(draft: ContactUsState): boolean {
  // Spaces alone are no question. A draft without a subject is judged as a quote, by its vehicle.
  return draft.contact_subject === 'question' ? draft.contact_text.trim() !== '' : has_vehicle(draft);
}

/** The steps of a question or quote, computed from what has been entered. */
export function contact_steps(
  draft: ContactUsState,
  common: CommonService,
): Record<ContactStep, Step<ContactStep, ContactUsState>> {
  const { signed_in, shop_info } = common;
  const is_question = draft.contact_subject === 'question';
  const can_reach = can_be_reached(draft);
  // The content of step3. A cut text holds the step back until `is_text_cut` is cleared. A
  // signed-in member starts a question here, so there is no step to go back to. The notes are not
  // among the `edits` of a quote, so cancelling an edit leaves them as typed.
  const content: Step<ContactStep, ContactUsState> = is_question
    ? {
        question: 'What question can we help with?',
        ready: !!draft.contact_text.trim() && !draft.is_text_cut,
        back: signed_in ? undefined : 'step1',
      }
    : {
        question: 'What services do you need quoted?',
        ready: has_tags('services', draft.final_selected_service_tag, common),
        back: vehicle_step(draft),
        edits: ['final_selected_service_tag'],
      };
  // The review checks the whole request again, since its address can be opened without passing the
  // other steps. A guest's quote needs a name, vehicle, services and contact details; a signed-in
  // member's question needs just its text and contact details.
  return {
    step1: {
      question: signed_in ? 'Hi. Welcome back!' : "Hi.  What's your name?",
      ready: has_name(draft),
      next: is_question ? 'step3' : 'step2',
      edits: ['fname', 'lname'],
    },
    ...vehicle_steps(draft, shop_info, signed_in ? undefined : 'step1'),
    step3: { ...content, next: 'step4' },
    step4: { question: 'How can we reach you to respond?', ready: can_reach, next: 'step5', back: 'step3' },
    step5: {
      ready: (signed_in || has_name(draft)) && (is_question || has_vehicle(draft)) && !!content.ready && can_reach,
      back: 'step4',
    },
  };
}
