import type { Actions } from '../../core/server/actions';
import { rows_of } from '../../core/server/server-values';
import { is_request } from '../appointment-kind';

/** Where a member sees each request that has arrived. */
export const request_trace = {
  action: 'get_subscriber_appts',
  // A reload brings all pages up to this one: far more than anybody has ahead.
  send: { mode: 'upcoming', page: 5, is_background_load: true },
  ids: ({ appt_list_data }: Actions['get_subscriber_appts']['reply']) =>
    rows_of(appt_list_data)
      .filter(is_request)
      .map((row) => row.appt_request_id || row.id),
} as const;
