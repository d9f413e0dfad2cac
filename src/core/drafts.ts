import { reactive } from './reactive';

/**
 * What a customer has entered in a form of several steps. A draft lives in `common`, so that the steps share it, and is
 * emptied by its clear event.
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

export class PasswordResetState extends reactive(() => ({ email: '', token: '', password: '', password2: '' })) {}

/** A vehicle as the wizards ask for it: one of the member's, or typed in. */
const vehicle = () => ({
  vehicle_year: '',
  vehicle_make: '',
  vehicle_model: '',
  vehicle_option: '',
  custom_year: '',
  custom_make: '',
  custom_model: '',
  search_vehicle: '',
  is_custom_vehicle_make_valid: false,
});

const service_tags = () => ({
  already_added_popular_service_tag: [] as string[],
  selected_more_service_tag_list: [] as string[],
  final_selected_service_tag: [] as string[],
});

export class ContactUsState extends reactive(() => ({
  fname: '',
  lname: '',
  contact_name: '',
  contact_subject: '',
  contact_subject_display: '',
  contact_email: '',
  contact_phone: '',
  reach_by: '',
  contact_text: '',
  service_text: '',
  service_notes: '',
  year: '',
  make: '',
  model: '',
  selected_vehicle: '',
  from_last_step: false,
  ...vehicle(),
  ...service_tags(),
})) {}

export class ScheduleState extends reactive(() => ({
  selected_drop_off_location_id: '',
  selected_drop_off_location_title: '',
  appt_date_inputDate: '',
  appt_date: '',
  appt_time: '',
  appt_drop_off: '',
  shuttle_loaner: '',
  fname: '',
  lname: '',
  appt_name: '',
  appt_email: '',
  appt_phone: '',
  appt_reach_by: '',
  appt_year: '',
  appt_make: '',
  appt_model: '',
  appt_selected_vehicle: '',
  already_added_common_symptom_tag: [] as string[],
  selected_more_symptom_tag_list: [] as string[],
  final_selected_symptom_tag: [] as string[],
  my_location: '',
  optional_symptom_notes: '',
  optional_service_notes: '',
  is_drop_off_selected: false,
  is_agree_carrier_charges: '',
  service_list: '',
  from_last_step: false,
  ...vehicle(),
  ...service_tags(),
})) {}

export class ReviewFormState extends reactive(() => ({
  fname: '',
  lname: '',
  name: '',
  review_email: '',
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
})) {}

export class AddVehicleState extends reactive(() => ({
  ostre_vehicle: '',
  manual_enter_vin: '',
  vehicle_vin: '',
  vehicle_id: '',
  page_type: '',
  vehicle_data_link: '',
  year_step2b: '',
  make_step2b: '',
  model_step2b: '',
  vehicle_type: '',
  trim_level_with_carid: '',
})) {}
