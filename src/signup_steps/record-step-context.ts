import { inject } from '@angular/core';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import type { Address } from '../core/pages/page-row';
import { Pages } from '../core/pages/pages';
import { VehicleNavigation } from '../vehicles/shared/vehicle-navigation';
import type { CustomerMatch } from './actions';
import type { RecordSearchReturn } from './shared/record-search';
import { OpenedFrom, step_context, StepContext } from './shared/step-context';

declare module '../core/pages/pages' {
  interface HandOver {
    /** The record that the member has picked as theirs. */
    record?: CustomerMatch;
  }
}

/** The pages on which the member proves that a record is theirs. */
export const proof_pages: Record<OpenedFrom, Address> = {
  signup: '/signupn',
  tour: '/connect-customer-step2-tour-step',
  menu: '/connect-customer-step2',
};

interface RecordStepContext extends StepContext {
  /** Leaves the search. From the menu and from the history it keeps the text for the next time. */
  readonly cancel: () => unknown;
}

/** The context of the search for the member's record. `go_on` returns to the page that needed the record. */
export function record_step_context(): RecordStepContext {
  const common = inject(CommonService);
  const events = inject(EventsService);
  const pages = inject(Pages);
  const vehicles = inject(VehicleNavigation);
  const context = step_context();
  if (context.opened_from !== 'menu') return { ...context, cancel: context.go_on };

  const { return_url_type = '', vehicle_profile_id = '' } = common.current_page_params;
  const returns: Record<RecordSearchReturn, () => unknown> = {
    enroll_rebate: () => events.publish('go_to_rebate_page_instant', { redirect_to: 'list' }),
    history: () => pages.go('/history'),
    vehicle_details_page: () => vehicles.open_vehicle(vehicle_profile_id),
  };
  const go_back = Object.hasOwn(returns, return_url_type)
    ? returns[return_url_type as RecordSearchReturn]
    : context.go_on;
  const go_on = async () => {
    await go_back();
    common.cust_last_name = '';
  };
  return { ...context, cancel: ['', 'history'].includes(return_url_type) ? go_back : go_on, go_on };
}
