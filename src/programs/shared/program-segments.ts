/*
 * Renders a bar of segments for the pages of one loyalty program and navigates to the path of the
 * chosen one. The list depends on the program, on whether the current address is a joining page,
 * and for the membership on the member's record.
 */
import { Component, computed, inject, input } from '@angular/core';

import { CommonService } from '../../core/common';
import { Pages } from '../../core/pages';
import { SegmentBar } from '../../core/views/segment-bar';
import type { ProgramName } from './program-dialogs';

type Segment = readonly [path: string, label: string, locked_rebate?: string];

/** Leads from one page of a loyalty program to the others. Whoever hasn't joined yet sees the first segment alone. */
@Component({
  selector: 'program-segments',
  imports: [SegmentBar],
  template: `<segment-bar [segments]="segments()" [value]="page" (valueChange)="pages.go($event)" />`,
})
export class ProgramSegments {
  readonly program = input.required<ProgramName>();

  protected readonly pages = inject(Pages);
  private readonly common = inject(CommonService);
  /** Not that of the next page, which is named before this one is gone. */
  protected readonly page = this.common.current_page_url;

  protected readonly segments = computed<readonly Segment[]>(() => {
    const { page, common } = this;
    const joins = page.startsWith('/enroll-');
    if (this.program() === 'membership') {
      const member = common.subscriber_data;
      // Without a member record this is false, so from '/past-membership' the first segment leads
      // to '/active-membership'.
      const can_join = !!member?.is_membership_program_active && !member.is_user_have_active_membership;
      const active = page !== '/past-membership' ? page : can_join ? '/enroll-membership' : '/active-membership';
      // On '/enroll-membership' a member who never enrolled gets one segment, and an enrolled one
      // gets two.
      const was_member = !joins || !!member?.is_membership_program_enrolled;
      return [[active, 'Active'], ...(was_member ? [['/past-membership', 'Past Membership'] as const] : [])];
    }
    // The only segment points to the current page itself, so it matches the bar's value.
    if (joins) return [[page, 'Balance']];
    // Whatever is neither 'membership' nor 'reward' gets the rebate's pages.
    return this.program() === 'reward'
      ? [
          ['/reward-details', 'Balance'],
          ['/reward-list', 'Reward History'],
        ]
      : [
          ['/rebate-detail', 'Balance'],
          ['/rebate-list', 'Rebate History', common.available_unlock_rebate_balance],
        ];
  });
}
