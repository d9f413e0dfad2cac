import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import { EventsService, ProgramDialog } from '../../core/events';
import type { ProgramToJoin } from '../enrolments';

type Topic = ProgramDialog | 'perks' | 'coupons';

/** Opens the dialogs that explain a loyalty program. */
@Service()
export class ProgramDialogs {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);

  /** `membership_id` defaults to the member's active membership, or to the one that the shop offers. */
  open(program: ProgramToJoin, type: Topic, membership_id = this.membership_id): void {
    if (program === 'membership') this.events.publish('OPEN_MODEL:membership_terms', { type, membership_id });
    else {
      const event = program === 'rewards' ? 'OPEN_MODEL:reward_terms_conditions' : 'OPEN_MODEL:rebate_terms';
      this.events.publish(event, { type: type as ProgramDialog });
    }
  }

  private get membership_id(): string {
    const { shop_info, subscriber_active_membership_data: running } = this.common;
    return running?.membership_id ?? shop_info.membership_module_data?.membership_id ?? '';
  }
}
