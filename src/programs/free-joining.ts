import { inject } from '@angular/core';

import { CommonService } from '../core/common';
import { delivery } from '../core/server/delivery';
import type { ProgramToJoin } from './enrolments';
import { has_joined, MemberFacts, standing_in, standing_request } from './shared/standing';

const actions = {
  rewards: 'save_enroll_step',
  rebate: 'save_rebate_enroll_step',
  membership: 'save_membership_enroll_step',
} as const;

export type FreeJoining = ReturnType<typeof free_joining>;

/** Joins a program without a payment. After a lost reply, it asks the server whether the member has joined. */
export function free_joining(program: () => ProgramToJoin) {
  const common = inject(CommonService);
  return delivery(() => ({
    action: actions[program()],
    trace: {
      ...standing_request(program(), common),
      ids: (member: MemberFacts) => (has_joined(standing_in(program(), member)) ? [program()] : []),
    },
  }));
}
