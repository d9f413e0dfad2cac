/*
 * Stores and removes the photo of a vehicle profile. Uploading sets the picture and its type
 * together and may earn stars. The tour takes a filled photo as a finished step.
 */
import { refuse, type Replies, success } from '../contract.ts';
import { profile_of } from '../garage/garage.ts';
import { earn_for } from '../garage/stars.ts';
import { vehicle_gone } from './vehicles.ts';

export const vehicle_photos = {
  upload_vehicle_profile_image_webview(send, { member }) {
    const profile = profile_of(member, send.vehicle_profile_id);
    if (!profile) return vehicle_gone();
    profile.photo = send.vehicle_profile_img;
    profile.photo_type = send.vehicle_profile_image_type;
    return success(earn_for(member, profile, 'upload_vehicle_profile_photo'), 'The photo is saved.');
  },

  use_stock_photo_for_vehicle_by_carmd_api({ vehicle_vin }) {
    // No profile is looked up or changed here: any VIN gets the same picture.
    if (!vehicle_vin) return refuse('Sorry! There is no stock photo of this vehicle.');
    return success({ vehicle_stock_photo_url: '/api/pictures/car.svg' });
  },

  remove_vehicle_profile_photo({ vehicle_profile_id }, { member }) {
    const profile = profile_of(member, vehicle_profile_id);
    if (!profile) return vehicle_gone();
    // Empty strings make the photo falsy, so the tour sees its photo step as open again.
    Object.assign(profile, { photo: '', photo_type: '' });
    return success({}, 'The photo is removed.');
  },
} satisfies Replies;
