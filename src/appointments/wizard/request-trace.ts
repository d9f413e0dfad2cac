import type { Actions } from '../../core/server/actions';
import { rows_of } from '../../core/server/server-values';
import { is_request } from '../appointment-kind';

/** Lists the member's requests, to find out whether one has arrived. */
export const request_trace = {
  action: 'get_subscriber_appts',
  // The server sends all pages up to this one, which is more than any member has.
  send: { mode: 'upcoming', page: 5, is_background_load: true },
  ids: ({ appt_list_data }: Actions['get_subscriber_appts']['reply']) =>
    rows_of(appt_list_data)
      .filter(is_request)
      .map((row) => row.appt_request_id || row.id),
} as const;
