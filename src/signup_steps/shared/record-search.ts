import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import type { Address } from '../../core/pages/page-row';
import { Pages } from '../../core/pages/pages';
import type { SubscriberData } from '../../core/server/records';
import { Choice, UiService } from '../../core/popups/ui';
import type { OpenedFrom } from './step-context';

/** The page to return to from a search that was opened from the menu. By default the profile. */
export type RecordSearchReturn = 'enroll_rebate' | 'history' | 'vehicle_details_page';

const search_pages: Record<OpenedFrom, Address> = {
  signup: '/signupl',
  tour: '/connect-customer-step1-tour-step',
  menu: '/connect-customer-step1',
};

/** The values by which the shop may know the member. */
export function known_by(member: Partial<SubscriberData>): string[] {
  const { email, verify_cell_phone, cell_phone, first_name, last_name } = member;
  const full_name = [first_name, last_name].filter(Boolean).join(' ');
  const values = [email, verify_cell_phone, cell_phone, first_name, last_name, full_name];
  return [...new Set(values.flatMap((value) => value || []))];
}

/** Opens the search for the member's record at the shop, to which an account has to be connected. */
@Service()
export class RecordSearch {
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  /** Lets the member choose what to search by; undefined if they cancel. `more` adds to the choices. */
  choose(header = 'Choose search method to connect', more: Choice<string>[] = []): Promise<string | undefined> {
    const known = known_by(this.common.subscriber_data ?? {});
    return this.ui.choose([...known.map((value) => ({ text: `Search by ${value}`, value })), ...more], header);
  }

  /**
   * Opens the page, which searches at once if `search` isn't empty. From the menu, `search` is by default the text of a
   * search that the member has cancelled.
   */
  async open({
    opened_from = 'menu',
    search = opened_from === 'menu' ? this.common.cust_last_name : '',
    back,
    vehicle_profile_id,
  }: {
    search?: string;
    opened_from?: OpenedFrom;
    back?: RecordSearchReturn;
    /** The vehicle to which "vehicle_details_page" returns. */
    vehicle_profile_id?: string;
  } = {}): Promise<void> {
    this.common.cust_last_name = search;
    const params = { return_url_type: back, vehicle_profile_id };
    await this.pages.go(search_pages[opened_from], params, { return_here: back === 'enroll_rebate' });
  }
}
