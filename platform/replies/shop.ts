/*
 * Serves the shop's locations and details straight from the world, and tells the app that no
 * update is needed.
 */
import { type Replies, success } from '../contract.ts';

export const shop = {
  get_location_list: (_send, { world }) => success(world.shop.locations),
  shopdetails: (_send, { world, location_id }) => success(world.shop.details(location_id)),
  check_app_updates: () =>
    success({ is_app_update_needed: false, is_app_optional_update: false, is_app_forcefully_update: false }),
} satisfies Replies;
