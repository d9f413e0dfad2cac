/*
 * Leads from a VIN or a chosen make, model and trim to a new vehicle profile. The lookup handlers
 * only return data for the app's form and change nothing. save_vehicle_profile alone writes,
 * adding to the garage of the member and earning stars for it.
 */
import { refuse, type Replies, success } from '../contract.ts';
import { garage_of } from '../garage/garage.ts';
import { make_logo } from '../garage/views.ts';
import { cars_by_vin, closed_makes, models, unknown_vin } from '../samples/car-models.ts';
import { new_profile } from '../samples/cars.ts';
import { earn } from './rewards.ts';

const wrong_vin = () => refuse('We don’t know this VIN. Please check it.', 'wrong_vin');

/**
 * The Set merges makes that occur once per model. Closed makes stay in the sorted list but are
 * marked as disabled.
 */
const makes_to_choose = () =>
  success({
    vehicle_make_list_data: [...new Set(models.map(({ make }) => make)), ...closed_makes].sort().map((make) => ({
      value: make,
      display: make,
      is_disable: closed_makes.includes(make),
    })),
  });

const models_to_choose = ({ vehicle_make_data }: { vehicle_make_data: { vehicle_make: string } }) =>
  success({
    vehicle_model_list_data: models
      .filter(({ make }) => make === vehicle_make_data.vehicle_make)
      .map(({ model }) => ({ value: model, display: model })),
  });

/** Creates a profile from a record on file, a VIN, or a year, make and model. */
export const vehicle_adding = {
  get_vehicle_details_using_vin_by_carmd_api({ vehicle_vin, vehicle_id }, { member }) {
    // The sample VINs are compared exactly, so spaces around the input and lower case are evened
    // out first.
    const vin = vehicle_vin.trim().toUpperCase();
    if (vin === unknown_vin) return refuse('Sorry! We can’t look up this vehicle now.');
    const car = cars_by_vin.get(vin);
    if (!car) return wrong_vin();
    // A VIN already in the garage is refused here, before the member fills in the rest. The save
    // checks it again.
    if (garage_of(member).profiles.some((profile) => profile.vin === vin)) {
      return refuse('You have added this vehicle already.', 'vehicle_already_added');
    }
    const [year, make, model] = car;
    return success({
      single_vehicle_details_frm_api: { year, make, model, engine_url: `engine/${vin}`, vehicle_vin: vin, vehicle_id },
    });
  },

  get_vehicle_make_list_by_carmd_api: makes_to_choose,
  get_vehicle_model_list_by_carmd_api: models_to_choose,
  get_vehicle_make_list_new: makes_to_choose,
  get_vehicle_model_list_new: models_to_choose,

  get_vehicle_make_logo: ({ vehicle_make }) => success({ make_logo_img: make_logo(vehicle_make) }),

  get_vehicle_engine_list_by_carmd_api({ vehicle_make, vehicle_model }) {
    const found = models.find(({ make, model }) => make === vehicle_make && model === vehicle_model);
    if (!found) return refuse('Sorry! We know no engines of this vehicle.', 'engine_url_empty');
    if (!found.trims.length) return refuse('Sorry! We know no trim levels of this vehicle.', 'empty_list');
    // Each value joins trim and model with a bar, and save_vehicle_profile keeps the part before
    // the bar.
    return success({
      vehicle_trim_level_list: found.trims.map((trim) => ({ trim_name: trim, trim_value: `${trim}|${vehicle_model}` })),
    });
  },

  save_vehicle_profile(send, { member }) {
    const { profiles } = garage_of(member);
    // Profiles without a VIN are never duplicates of each other, hence the test for an empty one.
    const known = profiles.find(({ vin }) => vin && vin === send.vehicle_vin);
    if (known) {
      return refuse('You have added this vehicle already.', 'already_added_vin', { vehicle_profile_id: known.id });
    }
    // The new id is one above the highest in this garage and at least 7101: no profiles give 7101,
    // while 7101 and 7105 give 7106. Ids must be numeric strings, as any other would turn the
    // maximum into NaN.
    const id = String(Math.max(7100, ...profiles.map((profile) => Number(profile.id))) + 1);
    profiles.push({
      ...new_profile({ id, year: send.vehicle_year, make: send.vehicle_make, model: send.vehicle_model }),
      trim: send.trim_level_with_carid.split('|')[0]!,
      vin: send.vehicle_vin,
      vehicle_id: send.vehicle_id,
    });
    // A missing or non-numeric star value counts as 0.
    const stars = Number(member.subscriber.add_vehicle_profile_earn_star_val) || 0;
    return success({ vehicle_profile_id: id, ...earn(member, stars) }, 'Your vehicle is added.');
  },
} satisfies Replies;
