import type { TourPause, TourRecord } from '../core/records';

declare module '../core/actions' {
  interface Actions {
    /** With a step's name the member moves on to it, or to whichever the server answers with. */
    get_profile_process_tour_data: {
      send: { push_value: '1' | '0'; next_step: string };
      reply: { profile_tour_data: TourRecord | '' };
    };
    save_hide_profile_tour_time: { send: { type: TourPause }; reply: unknown };
  }
}
