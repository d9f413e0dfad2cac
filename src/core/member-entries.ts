import { effect, inject, untracked } from '@angular/core';

import { CommonService } from './common';
import type { Contact, PersonName } from './drafts';
import { member_phone } from './member-phone';
import type { SubscriberData } from './records';

/**
 * Begins a draft with what the shop knows of the member, also when that comes later. Whatever the member has entered
 * stays.
 */
export function begin_with_member(draft: () => PersonName & Contact): void {
  const common = inject(CommonService);
  effect(() => {
    const member: Partial<SubscriberData> | null = common.subscriber_data;
    const entries = draft();
    if (!member) return;
    untracked(() => {
      entries.fname ||= member.first_name ?? '';
      entries.lname ||= member.last_name ?? '';
      entries.email ||= member.email ?? '';
      entries.phone ||= member_phone(common.subscriber_data);
    });
  });
}
