import type {
  OstreVehicle,
  VehicleListItem,
  VehicleProfile,
  VehicleServiceStatus,
} from '../../src/vehicles/actions.ts';
import { read_day } from '../../src/core/text/days.ts';
import { in_days, slashed, written } from '../dates.ts';
import type { CarOnFile, CarProfile } from '../samples/cars.ts';
import { autoservices } from '../samples/service-items.ts';
import type { Member } from '../samples/members.ts';
import { recalls_of } from './care.ts';
import { filter_of, type Vehicle, vehicle_of_profile, ymm } from './garage.ts';
import { miles, miles_today, read_miles } from './mileage.ts';
import { locked_rebate } from './service-entries.ts';
import { star_offers } from './stars.ts';

const flag = (set: unknown): '1' | '0' => (set ? '1' : '0');

const pictured = ['Ford', 'Honda', 'Jeep', 'Subaru', 'Toyota'];

export function make_logo(make: string): string {
  return pictured.includes(make) ? `/api/pictures/make-${make.toLowerCase()}.svg` : '';
}

function service_text({ last_visit, status }: CarOnFile): string {
  if (status !== 'active') return `Last here on ${written(in_days(-last_visit))}`;
  return last_visit < 180
    ? `Last serviced ${written(in_days(-last_visit))}`
    : `Not serviced for ${Math.round(last_visit / 30)} months`;
}

function service_status({ profile, record }: Vehicle): VehicleServiceStatus {
  if (!record) {
    return {
      is_vehicle_last_serviced: false,
      is_vehicle_inactive: profile!.status !== 'active',
      vehicle_service_status_text: '',
      is_upcoming_appt: false,
      upcoming_appt_text: '',
      ostres_vehicle_id: '',
      vehicle_status: '',
    };
  }
  const { appointment, status, last_visit } = record;
  return {
    is_vehicle_last_serviced: status === 'active' && last_visit < 180,
    is_vehicle_inactive: status !== 'active',
    vehicle_service_status_text: service_text(record),
    is_upcoming_appt: !!appointment,
    upcoming_appt_text: appointment
      ? `Appointment on ${written(in_days(appointment))} at 8:00 AM`
      : status === 'active'
        ? 'No upcoming appointment'
        : '',
    ostres_vehicle_id: record.id,
    vehicle_status: status,
  };
}

/** A row of the lists, for either form of the vehicle. */
export function list_row(form: 'subs' | 'cust', vehicle: Vehicle): VehicleListItem {
  const { profile, record } = vehicle;
  const car = (form === 'subs' ? profile : record)!;
  const inactive = car.status !== 'active';
  return {
    vehicle_value: filter_of(form === 'subs' ? { profile } : { record }),
    vehicle_display: ymm(car),
    vehicle_type: form,
    vehicle_profile_id: profile?.id ?? '',
    vehicle_id: record?.id ?? '',
    make_logo_img: make_logo(car.make),
    trim: car.trim,
    vin: car.vin,
    license: car.license,
    est_miles_display: form === 'subs' ? miles(miles_today(profile!)) : '',
    fleet_number: form === 'subs' ? profile!.fleet_number : '',
    is_vehicle_inactive: inactive,
    vehicle_inactive_status_text: inactive ? `This vehicle is marked as ${car.status}` : '',
    is_connected_to_vehicle: flag(record),
    is_connected_to_vehicle_profile: flag(profile),
    vehicle_service_status_data: service_status(vehicle),
  };
}

export function vehicle_profile(member: Member, profile: CarProfile): VehicleProfile {
  const vehicle = vehicle_of_profile(member, profile);
  const { record } = vehicle;
  const { reminders } = profile;
  const today = miles_today(profile);
  const passed = (mileage: string) => !!mileage && today > read_miles(mileage);
  const is_over = (day: string | null) => !!day && !day.startsWith('0000') && read_day(day)! < in_days(0);
  return {
    vehicle_profile_id: profile.id,
    vehicle_year: profile.year,
    vehicle_make: profile.make,
    vehicle_model: profile.model,
    ymm: ymm(profile),
    vehicle_engine: profile.trim,
    vehicle_vin: profile.vin,
    license: profile.license,
    fleet_number: profile.fleet_number,
    car_id: `car-${profile.id}`,
    make_logo_img: make_logo(profile.make),
    vehicle_profile_img: profile.photo,
    vehicle_profile_image_type: profile.photo_type,
    vehicle_status: profile.status,
    tvx_vehicle_status: record?.status ?? '',
    vehicle_service_status_data: service_status(vehicle),
    is_connected_to_vehicle: flag(record),
    connected_vehicle_data: record ? { ostres_ymm: ymm(record), last_odometer: miles(record.odometer) } : null,
    vehicle_id: record?.id ?? '',
    dtTransactionDate: record ? slashed(in_days(-record.last_visit)) : '',
    return_vehicle_filter: filter_of({ profile }),
    available_unlock_rebate_balance: String(locked_rebate(member, vehicle)),
    est_miles: miles(today),
    daily_miles: miles(profile.daily_miles),
    mileage: miles(profile.mileage),
    mileage_updated_date: profile.mileage ? slashed(read_day(profile.mileage_day)!) : '',
    ...reminders,
    ...star_offers(profile),
    is_show_oil_change_notice: passed(reminders.oil_change),
    is_show_tire_rotation_notice: passed(reminders.tire_rotation),
    is_show_registration_renewal_notice: is_over(reminders.registration_date),
    is_show_emission_reminder_notice: is_over(reminders.emission_reminder_date),
    is_unread_recalls: recalls_of(profile).some(({ is_unread_recall }) => is_unread_recall),
  };
}

export function ostre_vehicle(member: Member, vehicle: Vehicle): OstreVehicle {
  const { profile, record } = vehicle;
  const car = (record ?? profile)!;
  return {
    ymm: ymm(car),
    strEngine: car.trim,
    strVehicleVIN: car.vin,
    strVehicleLicense: car.license,
    last_odometer: miles(record?.odometer ?? 0),
    vehicle_id: record?.id ?? '',
    vehicle_profile_id: profile?.id ?? '',
    vehicle_type: record ? 'cust' : 'subs',
    is_connected_to_vehicle_profile: flag(record && profile),
    available_unlock_rebate_balance: String(locked_rebate(member, vehicle)),
    return_vehicle_filter: filter_of(vehicle),
    ostre_vehicle_value: record ? filter_of({ record }) : '',
    ostres_vehicle_year: record?.year ?? '',
    ostres_vehicle_make: record?.make ?? '',
    ostres_vehicle_model: record?.model ?? '',
    vehicle_profile_year: profile?.year ?? '',
    vehicle_profile_make: profile?.make ?? '',
    vehicle_profile_model: profile?.model ?? '',
    autoservices: autoservices.map((service_name) => ({ service_name })),
    vehicle_service_status_data: service_status(vehicle),
  };
}
