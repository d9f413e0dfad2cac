import { reactive } from './reactive';
import type { CarChoice, TrimLevel, VehicleApiDetails } from './server/records';

/**
 * What a customer has entered in a form with several steps. Drafts are fields of `common`, so that the steps share
 * them. Each one has an event that clears it.
 */

export class SignupState extends reactive(() => ({
  fname: '',
  lname: '',
  email: '',
  password: '',
  resend_subs_id: '',
  subscriber_id: '',
  resend_type: '',
  verification_type: '',
  sms_verification_code: '',
  verification_mo: '',
  is_touch_id: false,
  is_remember_me: false,
  token: '',
})) {}

// Parts that several wizards share. A step edits its part, whichever wizard it belongs to.

const person = () => ({ fname: '', lname: '' });
export type PersonName = ReturnType<typeof person>;

export type ReachBy = 'phone' | 'text' | 'email' | 'email_text';

/** How the shop reaches the customer. */
const contact = () => ({ email: '', phone: '', reach_by: '' as ReachBy | '' });
export type Contact = ReturnType<typeof contact>;

/** Who is asking. For a member it starts with what the shop knows of them. */
const customer = () => ({
  ...person(),
  ...contact(),
  /** The fields that have had a value. If one of them is empty, the customer has emptied it on purpose. */
  begun: [] as readonly string[],
});
export type Customer = ReturnType<typeof customer>;

/** A vehicle chosen by its year, make and model, and what there is to choose from. */
const vehicle_type = () => ({
  year: '',
  make: '',
  model: '',
  vehicle_make_list_data: [] as CarChoice[],
  vehicle_model_list_data: [] as CarChoice[],
});
export type VehicleType = ReturnType<typeof vehicle_type>;

/** The options for naming a vehicle, with the fields of each. */
export const vehicle_options = {
  select_vehicle: () => ({ selected_vehicle: '', search_vehicle: '' }),
  choose_vehicle: vehicle_type,
  custom_vehicle: () => ({ custom_year: '', custom_make: '', custom_model: '', is_custom_vehicle_make_valid: false }),
};
export type VehicleOption = keyof typeof vehicle_options;

const vehicle = () => ({
  ...vehicle_options.select_vehicle(),
  ...vehicle_options.choose_vehicle(),
  ...vehicle_options.custom_vehicle(),
  /** The option in use. */
  vehicle_option: '' as VehicleOption | '',
});
export type VehicleChoice = ReturnType<typeof vehicle>;

/** One of the shop's services, or a reason for a visit. */
export interface ChosenTag {
  id: string;
  /** Its other number: `tag_id` of a service, `symptom_id` of a reason. */
  tag_id: string;
  name: string;
  /** Chosen by its own button, or from the list of further ones. */
  type: 'already_added' | 'selected_more';
}

/** What the vehicle needs. */
const services = () => ({ final_selected_service_tag: [] as ChosenTag[], optional_service_notes: '' });

/** What is wrong with it. */
const symptoms = () => ({ final_selected_symptom_tag: [] as ChosenTag[], optional_symptom_notes: '' });

/** A step that was opened from the review, with its entries at that time. */
export interface StepEdit {
  step: string;
  before: object;
}

export type CodesAskedFrom = 'from_signup_referral_question' | 'from_referral_question' | 'from_no_code_assigned';

const question = () => ({
  contact_subject: '' as 'question' | 'quote' | '',
  contact_text: '',
  /** The last entry was too long, and was cut. */
  is_text_cut: false,
  /** The customer asks for gift codes, and comes from one of three pages. */
  asks_for_codes: '' as CodesAskedFrom | '',
});

export class ContactUsState extends reactive(() => ({
  ...customer(),
  ...vehicle(),
  ...services(),
  ...question(),
  from_last_step: null as StepEdit | null,
})) {}

/** When and where the customer brings the vehicle. */
export const appointment = () => ({
  /** The store at which the customer requests the appointment. */
  location_id: '',
  /** "own" stands for the store itself. */
  selected_drop_off_location_id: '',
  selected_drop_off_location_title: '',
  /** Where the customer will be meanwhile. */
  my_location: '',
  /** They leave the key after hours. */
  is_drop_off_selected: false,
  /** MM/DD/YYYY */
  appt_date: '',
  appt_time: '',
});

export class ScheduleState extends reactive(() => ({
  ...customer(),
  ...vehicle(),
  ...services(),
  ...symptoms(),
  ...appointment(),
  from_last_step: null as StepEdit | null,
})) {}

export class ReviewFormState extends reactive(() => ({
  ...customer(),
  city: '',
  state: '',
  review_title: '',
  review_message: '',
  review_category: '',
  review_star: '5',
  friend: true,
  third_party: '',
  post_as: 'name',
  term: '',
  /** The repair order that the review is about, when it is about a visit. */
  review_ronumber: '',
})) {}

/** A vehicle that is being added. */
export class AddVehicleState extends reactive(() => ({
  /** The chosen record on file: its VIN, which may be empty, a colon, and its id. */
  ostre_vehicle: '',
  manual_enter_vin: '',
  ...vehicle_type(),

  single_vehicle_details_frm_api: null as VehicleApiDetails | null,
  /** The step that has found the vehicle. */
  page_type: null as 'record' | 'vin' | 'type' | null,
  vehicle_trim_level_list: [] as readonly TrimLevel[],
  trim_level_with_carid: '',

  /** The vehicle that these steps have saved. When the user returns to them, they don't save it again. */
  saved: null as { vehicle: string; vehicle_profile_id: string } | null,
})) {}

/** What a member writes to the shop in the chat. */
export interface ChatMessage {
  readonly text: string;
  /** JPEGs as data addresses. */
  readonly pictures: readonly string[];
}

export const no_chat_message: ChatMessage = { text: '', pictures: [] };

/** A message that the member has sent, until it shows in the chat. */
export interface OutgoingMessage extends ChatMessage {
  readonly random_id_for_msg: string;
  /** "unsure": no reply came, and the message is back in the composer. */
  readonly state: 'waiting' | 'accepted' | 'unsure';
}
