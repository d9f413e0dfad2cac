/** Addresses may carry their parameters as words, such as "message-details/5/inbox": these are the words' names. */
const names_by_position: Partial<Record<string, readonly string[]>> = {
  'message-details': ['msg_id', 'mode'],
  'view-vehicle-details': ['vehicle_profile_id', 'from_type'],
  'edit-vehicle-profile': ['vehicle_profile_id', 'from_type'],
  'vehicle-service-history': ['vehicle_filter', 'mode'],
  'view-single-service-details': ['vehicle_filter', 'manual_service_id', 'ronumber', 'mode'],
  'coupon-detail': ['coupon_id'],
  'appt-details': ['appt_id', 'schedule_id', 'mode'],
  'gift-code-detail': ['voucher_code_id'],
  'view-vehicle-on-file-vehicle': ['vehicle_profile_id'],
  'view-vehicle-on-file-service': ['vehicle_filter'],
  'single-maintenance-schedule-details': ['vehicle_profile_id', 'miles', 'itype'],
  'single-recall-details': ['vehicle_profile_id', 'recall_number', 'campaign_number'],
};

export function parameters_of(word: string, values: readonly string[]): Record<string, string> {
  const names = names_by_position[word] ?? [];
  return Object.fromEntries(names.flatMap((name, at) => (values[at] ? [[name, values[at]]] : [])));
}
