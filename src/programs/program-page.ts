/*
 * Puts a program page's content into the app's page frame, under a bar of segments that leads to
 * the program's other pages. The segments follow from the program, the member's record and the
 * address read at creation, and choosing one navigates to its path. The component provides itself
 * as `Frame`, so whatever is placed in its content can inject it.
 */
import { Component, computed, inject, input } from '@angular/core';

import { CommonService } from '../core/common';
import type { Address } from '../core/pages/page-row';
import { Pages } from '../core/pages/pages';
import { Frame } from '../core/views/frame';
import { SegmentBar } from '../core/views/segment-bar';
import { AppPage } from '../frames/app-page';
import { enrolments, ProgramToJoin } from './enrolments';
import { may_be_offered_membership } from './shared/standing';

/**
 * The path is both the segment's value and the address to go to. The bar's value is the current
 * page, so one segment has to carry exactly that path to match it.
 */
type Segment = readonly [path: Address, label: string, locked_rebate?: string];

/** The frame of a loyalty program's pages, each of which is a segment. Before joining, there is only the first. */
@Component({
  selector: 'program-page',
  imports: [AppPage, SegmentBar],
  template: `
    <app-page [title]="title()" [look]="look()" [refresh]="refresh()" [refresh_text]="refresh_text()">
      <segment-bar header [segments]="segments()" [value]="page" (valueChange)="pages.go($event)" />
      <ng-content />
    </app-page>
  `,
  providers: [{ provide: Frame, useExisting: ProgramPage }],
})
export class ProgramPage implements Frame {
  readonly program = input.required<ProgramToJoin>();
  readonly look = input('');
  readonly refresh = input.required<() => Promise<unknown>>();
  readonly refresh_text = input<string>();

  protected readonly pages = inject(Pages);
  private readonly common = inject(CommonService);
  /** Read once: `current_page_url` changes before this page is destroyed. */
  protected readonly page = this.common.current_page_url as Address;

  protected readonly title = computed(() => enrolments[this.program()].title);
  protected readonly segments = computed<readonly Segment[]>(() => {
    const { page, common } = this;
    // Steps count too: '/enroll-rebate-tour-step' is a joining page just like '/enroll-rebate'.
    const is_joining = page.startsWith('/enroll-');
    if (this.program() === 'membership') {
      const member = common.subscriber_data;
      const may_join = may_be_offered_membership(member);
      // Outside the past memberships the first segment keeps the page's own address, so it matches
      // the bar's value on a joining step as well. On '/past-membership' it has to lead elsewhere:
      // to the enrolment if the member may join, or else to the active membership.
      const active = page !== '/past-membership' ? page : may_join ? '/enroll-membership' : '/active-membership';
      // The member's record matters only on a joining page. Elsewhere the past memberships are
      // offered in any case.
      const was_member = !is_joining || !!member?.is_membership_program_enrolled;
      return [[active, 'Active'], ...(was_member ? [['/past-membership', 'Past Membership'] as const] : [])];
    }
    if (is_joining) return [[page, 'Balance']];
    return this.program() === 'rewards'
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
