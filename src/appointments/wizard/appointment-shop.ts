import { effect, inject, linkedSignal, Signal } from '@angular/core';

import { cached_record, CachedRecord } from '../../core/cache/cached-record';
import { CommonService } from '../../core/common';
import { UiService } from '../../core/popups/ui';
import { rows_of } from '../../core/server/server-values';
import { day_value, read_day } from '../../core/text/days';
import type { ScheduleState } from '../../core/drafts';
import type { AppointmentSettings, AppointmentTime } from '../actions';
import { is_open_on, open_days } from './open-days';

/** The shop's settings for appointments at the chosen place. */
export interface PlaceSettings extends Partial<AppointmentSettings> {
  service_hour_title?: string | undefined;
  /** Whether it is open, with holidays; may contain HTML. */
  shop_status?: string | undefined;
}

export interface AppointmentShop {
  /** The settings that loaded last. They stay on screen while those for another choice load. */
  readonly settings: Pick<CachedRecord<PlaceSettings>, 'value' | 'loading' | 'reload'>;
  /** The settings for what is chosen now; null until they have loaded. */
  readonly current: Signal<PlaceSettings | null>;
  /** The times of the chosen day. */
  readonly times: CachedRecord<readonly AppointmentTime[]>;
  /** Whether the shop still accepts vehicles on a day that was chosen before. */
  readonly accepts: (appt_date: string) => Promise<boolean>;
}

/**
 * Loads the shop's settings and free times for the chosen place, day, and way to drop off the key. Nothing loads until
 * the customer `has_place`.
 */
export function appointment_shop(
  draft: ScheduleState,
  has_place: () => boolean,
  refused: () => unknown,
): AppointmentShop {
  const common = inject(CommonService);
  const ui = inject(UiService);
  const chosen = () => {
    const { selected_drop_off_location_id: drop_off_location_id, is_drop_off_selected } = draft;
    const { location_id } = common;
    const elsewhere = !!drop_off_location_id && drop_off_location_id !== 'own';
    const place = [location_id, drop_off_location_id, is_drop_off_selected].join(' ');
    return { location_id, drop_off_location_id, is_drop_off_selected, elsewhere, place };
  };

  const current = cached_record<
    'get_request_appt_settings_new' | 'get_drop_off_location_request_appt_settings',
    PlaceSettings
  >(() => {
    const { location_id, drop_off_location_id, is_drop_off_selected, elsewhere, place } = chosen();
    return {
      cache: has_place() ? `appointment settings ${place}` : '',
      action: elsewhere ? 'get_drop_off_location_request_appt_settings' : 'get_request_appt_settings_new',
      send: elsewhere ? { location_id, drop_off_location_id, is_drop_off_selected } : { is_drop_off_selected },
      read: (reply) => {
        const { service_hour_title, shop_n_holiday_status } = common.shop_info;
        const { app_settings_data, ...of_place } =
          'drop_off_location_data' in reply
            ? reply.drop_off_location_data
            : { ...reply, service_hour_title, shop_status: shop_n_holiday_status?.shop_status };
        const { shop_status } = of_place;
        return typeof app_settings_data === 'object'
          ? { ...app_settings_data, service_hour_title: of_place.service_hour_title, shop_status }
          : null;
      },
      // If only a drop-off place refuses, the customer can choose another one.
      refused: () => elsewhere || refused(),
      has_fields: true,
    };
  });

  const times = cached_record<
    'get_appt_time_list' | 'get_drop_off_location_appt_time_list',
    readonly AppointmentTime[]
  >(() => {
    const { drop_off_location_id, is_drop_off_selected, elsewhere, place } = chosen();
    const { appt_date } = draft;
    const of_day = { appt_date, is_drop_off_selected };
    return {
      cache: appt_date && `appointment times ${place} ${appt_date}`,
      action: elsewhere ? 'get_drop_off_location_appt_time_list' : 'get_appt_time_list',
      send: elsewhere ? { ...of_day, drop_off_location_id } : of_day,
      read: (reply) => rows_of(reply.appt_time_data_list_new),
    };
  });

  // Clear what the shop no longer offers, so that the customer chooses again.
  effect(() => {
    const settings = current.value();
    const day = read_day(draft.appt_date);
    if (settings && day && !is_open_on(day, open_days(settings)))
      Object.assign(draft, { appt_date: '', appt_time: '' });
  });
  effect(() => {
    const is_free = ({ time, is_disable }: AppointmentTime) => time === draft.appt_time && !is_disable;
    if (times.value()?.some(is_free) === false) draft.appt_time = '';
  });

  // On a device whose clock is ahead, or shows the time of another country, the shop's day may seem to have passed.
  // Then the shop decides, and without a reply the device's date. The overlay prevents changes to what is being sent.
  const accepts = async (appt_date: string): Promise<boolean> => {
    const day = read_day(appt_date)!;
    if (day_value(day) >= day_value(new Date())) return true;
    const before = current.value();
    void ui.showLoading();
    await current.reload();
    void ui.hideLoading();
    const settings = current.value();
    return !!settings && settings !== before && is_open_on(day, open_days(settings));
  };

  const value = linkedSignal<PlaceSettings | null, PlaceSettings | null>({
    source: current.value,
    computation: (settings, last) => settings ?? last?.value ?? null,
  });
  const settings = { value, loading: current.loading, reload: current.reload };
  return { settings, current: current.value, times, accepts };
}
