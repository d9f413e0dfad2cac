/*
 * Provides two views of the same vehicles: what the shop has on file, and the profiles that
 * members keep themselves. A profile points to its record through `vehicle_id`, and the two sides
 * otherwise hold separate copies of the data. Vehicles that appear on both sides share one
 * constant for year, make, model, trim, VIN and license, so these can't drift apart. Both lists
 * are built on each call, so a caller may change its copy without touching the next one.
 */
import type { VehicleStarAction, VehicleStatus } from '../../src/vehicles/actions.ts';
import type { ReminderSettings } from '../../src/vehicle_care/actions.ts';
import { in_days, iso } from '../dates.ts';

interface Car {
  id: string;
  year: string;
  make: string;
  model: string;
  trim: string;
  vin: string;
  license: string;
  status: VehicleStatus;
}

/** The shop's own record of a vehicle. */
export interface CarOnFile extends Car {
  /**
   * 0 stands in the one record below that has no reading.
   */
  odometer: number;
  /** The days since the last visit, and until the next appointment. */
  last_visit: number;
  /**
   * Left out when nothing is booked, so it must not be read as 0 days.
   */
  appointment?: number;
}

/** The member's own profile of a vehicle. */
export interface CarProfile extends Car {
  /** The record on file that it is connected to. */
  vehicle_id: string;
  fleet_number: string;
  photo: string;
  /**
   * Stays empty as long as `photo` is empty.
   */
  photo_type: '' | 'stock' | 'uploaded';
  /** The last reading of the odometer, and its day; 0 when none was entered. */
  mileage: number;
  /**
   * An ISO day, or an empty string as long as `mileage` is 0.
   */
  mileage_day: string;
  daily_miles: number;
  reminders: ReminderSettings;
  /** The step at which the member left the vehicle's tour. */
  tour_step: number;
  tour_hidden: boolean;
  /** The actions that have earned the member stars. */
  starred: VehicleStarAction[];
}

/**
 * The settings of a vehicle without reminders. This object is shared, so it has to be spread into
 * a new one before anything is changed. The emission date is blank as "0000-00-00", while the
 * registration date is blank as an empty string.
 */
const no_reminders: ReminderSettings = {
  oil_change: '',
  oil_change_reminder_setting: '',
  tire_rotation: '',
  tire_rotation_reminder_setting: '',
  registration_date: '',
  registration_reminder_setting: '',
  emission_reminder_date: '0000-00-00',
  emission_reminder_setting: '',
  recall_alert_reminder_setting: '',
  maintenance_schedule_reminder_setting: '',
  maintenance_driving_habit: '',
};

/**
 * Fills every field that the caller doesn't give. The car is spread last, so its values replace
 * the defaults, including fields that the parameter type doesn't name: TypeScript doesn't object
 * to extra fields that come in through a spread. That is how `...fit` brings its trim, VIN and
 * license along, whereas a trim written out by hand has to be added to the result.
 */
export function new_profile(car: Pick<CarProfile, 'id' | 'year' | 'make' | 'model'>): CarProfile {
  return {
    trim: '',
    vin: '',
    license: '',
    status: 'active',
    vehicle_id: '',
    fleet_number: '',
    photo: '',
    photo_type: '',
    mileage: 0,
    mileage_day: '',
    daily_miles: 0,
    reminders: { ...no_reminders },
    tour_step: 0,
    tour_hidden: false,
    starred: [],
    ...car,
  };
}

/**
 * Used for record 88001 and profile 7001. Its VIN also stands in the table of VINs and in the
 * member's rebate card, so a change has to be made there too.
 */
const outback = {
  year: '2019',
  make: 'Subaru',
  model: 'Outback',
  trim: '2.5i Premium',
  vin: '4S4BSAFC8K3312087',
  license: 'K21 NRT',
};
const fit = {
  year: '2014',
  make: 'Honda',
  model: 'Fit',
  trim: 'EX',
  vin: 'JHMGE8H59EC004176',
  license: 'R75 MLD',
};
const civic = {
  year: '2012',
  make: 'Honda',
  model: 'Civic',
  trim: 'LX',
  vin: '19XFB2F59CE041533',
  license: 'P08 KJW',
};

/**
 * The ids are what the profiles refer to: 88001, 88002 and 88003 are connected to one each, while
 * 88004 and 88005 have no profile.
 */
export function sample_cars_on_file(): CarOnFile[] {
  return [
    { id: '88001', ...outback, status: 'active', odometer: 61_112, last_visit: 15 },
    { id: '88002', ...fit, status: 'active', odometer: 98_020, last_visit: 82, appointment: 14 },
    { id: '88003', ...civic, status: 'inactive', odometer: 143_800, last_visit: 610 },
    {
      id: '88004',
      year: '2006',
      make: 'Ford',
      model: 'Ranger',
      trim: '',
      vin: '1FTYR10D86PA31450',
      license: '',
      status: 'active',
      odometer: 171_300,
      last_visit: 425,
    },
    // The shop has no VIN of this one.
    {
      id: '88005',
      year: '2011',
      make: 'Jeep',
      model: 'Wrangler',
      trim: 'Sport',
      vin: '',
      license: 'W55 TRL',
      status: 'active',
      odometer: 0,
      last_visit: 230,
    },
  ];
}

/**
 * Covers a full profile, a sparse one, and an inactive and a sold vehicle. The fields after each
 * `new_profile` call must stay after it, or the defaults would overwrite them. The first profile
 * spreads `no_reminders` again because `reminders` is replaced as a whole, not merged, and its
 * emission reminder would otherwise be missing.
 */
export function sample_profiles(): CarProfile[] {
  return [
    {
      ...new_profile({ id: '7001', ...outback }),
      vehicle_id: '88001',
      fleet_number: '14',
      photo: '/api/pictures/car.svg',
      photo_type: 'uploaded',
      mileage: 61_112,
      mileage_day: iso(in_days(-4)),
      daily_miles: 32,
      tour_step: 6,
      starred: [
        'upload_vehicle_profile_photo',
        'connect_vhcl_prfl_to_srvc_history_records',
        'miles_driven_daily_estimate_of_miles',
        'set_oil_change_reminder',
      ],
      reminders: {
        ...no_reminders,
        oil_change: '60,500',
        oil_change_reminder_setting: 'app_alert',
        tire_rotation: '67,000',
        tire_rotation_reminder_setting: 'email',
        registration_date: iso(in_days(98)),
        registration_reminder_setting: 'email_app_alert',
        recall_alert_reminder_setting: 'app_alert',
        maintenance_schedule_reminder_setting: 'app_alert',
        maintenance_driving_habit: 'normal',
      },
    },
    {
      ...new_profile({ id: '7002', ...fit }),
      vehicle_id: '88002',
      mileage: 98_020,
      mileage_day: iso(in_days(-12)),
      daily_miles: 24,
      starred: ['connect_vhcl_prfl_to_srvc_history_records', 'miles_driven_daily_estimate_of_miles'],
    },
    // This one has no VIN, no record on file and no mileage.
    { ...new_profile({ id: '7003', year: '2017', make: 'Toyota', model: 'Tacoma' }), trim: 'SR5' },
    { ...new_profile({ id: '7004', ...civic }), vehicle_id: '88003', status: 'inactive' },
    {
      ...new_profile({ id: '7005', year: '2009', make: 'Ford', model: 'Focus' }),
      trim: 'SE',
      vin: '1FAHP35N29W102938',
      status: 'sold',
    },
  ];
}
