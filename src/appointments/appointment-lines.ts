/*
 * Builds an appointment's icon and text lines and drops those without text; with only `ymm`
 * filled, one line remains.
 */
import type { AppointmentItem } from './actions';

/** The place, the vehicle and the service. */
export function lines_of({ drop_off_location_address, ymm, service }: AppointmentItem) {
  return [
    { icon: 'map-pin', text: drop_off_location_address && `Drop-off Location: ${drop_off_location_address}` },
    { icon: 'car-profile', text: ymm },
    { icon: 'wrench', text: service },
  ].filter(({ text }) => text);
}
