/*
 * Turns a draft into the fields of a request. Both kinds share the name, contact details and
 * subject, and the fields of the other kind go out as empty strings instead of being left out.
 */
import type { ContactUsState } from '../../core/drafts';
import type { ContactRequest } from '../actions';
import { full_name } from '../steps/name-step';
import { sent_services } from '../steps/tags';
import { vehicle_of } from '../steps/vehicle-options';

/** The fields to send. A question has no fields of a quote, and a quote no text of a question. */
export function sent_contact(draft: ContactUsState): ContactRequest {
  const { contact_subject, email, phone, reach_by, asks_for_codes } = draft;
  const about = {
    contact_name: full_name(draft),
    contact_email: email,
    contact_phone: phone,
    contact_subject: contact_subject || 'quote',
    reach_by,
    is_request_referral_code_case: !!asks_for_codes,
  } as const;
  // A draft without a subject takes the quote's path below, in line with the "quote" sent for it
  // above.
  if (contact_subject === 'question') {
    // Vehicle and services may remain in the draft from before the subject changed; these blanks
    // keep them out of a question.
    const no_quote = {
      year: '',
      make: '',
      model: '',
      service_text: '',
      service_notes: '',
      vehicle_option: '',
    } as const;
    return { ...about, ...no_quote, contact_text: draft.contact_text };
  }
  const services = sent_services(draft.final_selected_service_tag);
  // If `sent_services` gives an empty list, `service_text` is an empty string, not a list.
  return {
    ...about,
    ...vehicle_of(draft),
    contact_text: '',
    service_text: services.length ? services : '',
    service_notes: draft.optional_service_notes,
    vehicle_option: draft.vehicle_option,
  };
}
