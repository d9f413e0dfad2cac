import { effect, inject } from '@angular/core';

import { CommonService } from '../common';
import type { Customer } from '../drafts';
import { member_phone } from './member-phone';

/**
 * Fills in a draft with what the shop knows of the member, also when that loads later. It never changes what the member
 * has entered or emptied.
 */
export function begin_with_member(draft: () => Customer): void {
  const common = inject(CommonService);
  effect(() => {
    const entries = draft();
    const { first_name, last_name, email } = common.subscriber_data ?? {};
    const known = { fname: first_name, lname: last_name, email, phone: member_phone(common.subscriber_data) };
    for (const name of Object.keys(known) as (keyof typeof known)[]) {
      if (entries.begun.includes(name)) continue;
      entries[name] ||= known[name] ?? '';
      if (entries[name]) entries.begun = [...entries.begun, name];
    }
  });
}
