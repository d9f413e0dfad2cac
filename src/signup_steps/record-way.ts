import { inject } from '@angular/core';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { Pages } from '../core/pages/pages';
import { VehicleWays } from '../vehicles/shared/vehicle-ways';
import type { CustomerMatch } from './actions';
import type { RecordSearchReturn } from './shared/record-search';
import { step_way, StepWay } from './shared/step-way';

declare module '../core/pages/pages' {
  interface HandOver {
    /** Which of the shop's customers the member says to be. */
    record?: CustomerMatch;
  }
}

/** Where the member shows that a record is theirs. */
export const proof_pages: Record<StepWay['entry'], string> = {
  signup: '/signupn',
  tour: '/connect-customer-step2-tour-step',
  menu: '/connect-customer-step2',
};

/** The way on from the search of the member's record. Opened from the menu it leads back to whoever needed the record. */
export function record_way(): StepWay {
  const common = inject(CommonService);
  const events = inject(EventsService);
  const pages = inject(Pages);
  const vehicles = inject(VehicleWays);
  const way = step_way();
  if (way.entry !== 'menu') return way;

  const { return_url_type = '', vehicle_profile_id = '' } = common.current_page_params;
  const ways_back: Record<RecordSearchReturn, () => unknown> = {
    enroll_rebate: () => events.publish('go_to_rebate_page_instant', { redirect_to: 'list' }),
    history: () => pages.go('/history'),
    vehicle_details_page: () => vehicles.open_vehicle(vehicle_profile_id),
  };
  const way_back = Object.hasOwn(ways_back, return_url_type)
    ? ways_back[return_url_type as RecordSearchReturn]
    : way.go_on;
  return {
    ...way,
    async go_on() {
      await way_back();
      common.cust_last_name = '';
    },
  };
}
