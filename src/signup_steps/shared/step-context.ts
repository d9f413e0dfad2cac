import { computed, inject, Signal } from '@angular/core';

import { CommonService, to_count } from '../../core/common';
import type { Address } from '../../core/pages/page-row';
import { Pages } from '../../core/pages/pages';
import { PushService } from '../../core/member/push';
import { profile_tour, step_after } from './profile-tour';
import { signup_step_after } from './signup-order';

/** How the member reached a page: in the steps after the sign-up, in the tour of the profile, or from the menu. */
export type OpenedFrom = 'signup' | 'tour' | 'menu';

export interface StepContext {
  readonly opened_from: OpenedFrom;
  /** How much of the tour is done, in per cent; null if unknown, undefined outside the tour. */
  readonly progress: Signal<number | null | undefined>;
  /** Opens the next step, whether this one was done or skipped. */
  readonly go_on: () => Promise<unknown>;
}

/**
 * The context of a page that asks a member for something. It depends on the page's address, as the sign-up, the tour
 * and the menu share components. From the menu, `go_on` opens the profile, or `menu`. A page that belongs to another
 * one passes the address of that `page`.
 */
export function step_context({
  menu = '/profile',
  page,
}: { menu?: Address; page?: Address | '' | undefined } = {}): StepContext {
  const common = inject(CommonService);
  const pages = inject(Pages);
  page ??= common.current_page_url;

  const next_in_tour = step_after(page);
  if (next_in_tour !== null) {
    const tour = profile_tour();
    void tour.reload();
    // The tour's order depends on whether push messages are on, which the phone's settings may have changed.
    void inject(PushService).follow_device({ quiet: true });
    return {
      opened_from: 'tour',
      progress: computed(() => {
        const record = tour.record();
        // Keep room for the bar while the tour loads.
        return record ? to_count(record.process_bar_percent) : tour.loading() ? 0 : null;
      }),
      go_on: () => (next_in_tour ? tour.move(next_in_tour) : pages.go('/profile')),
    };
  }

  const outside = computed(() => undefined);
  if (!signup_step_after(page, common)) return { opened_from: 'menu', progress: outside, go_on: () => pages.go(menu) };
  return {
    opened_from: 'signup',
    progress: outside,
    go_on: () => {
      const { path, params } = signup_step_after(page, common)!;
      return pages.go(path, params);
    },
  };
}
