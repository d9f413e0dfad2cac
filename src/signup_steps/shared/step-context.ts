import { computed, inject, Signal } from '@angular/core';

import { CommonService, to_count } from '../../core/common';
import { Pages } from '../../core/pages/pages';
import { PushService } from '../../core/member/push';
import { profile_tour, step_after } from './profile-tour';
import { signup_step_after } from './signup-order';

export interface StepContext {
  /** From where the page was reached: the steps after the sign-up, the tour of the profile, or the menu. */
  readonly entry: 'signup' | 'tour' | 'menu';
  /** How much of the tour is done, in per cent; null when nobody knows, undefined outside it. */
  readonly progress: Signal<number | null | undefined>;
  /** Leads past this page, done or not: to whatever the member still lacks. */
  readonly go_on: () => Promise<unknown>;
}

/**
 * The way on from a page that asks a member for something. The page's own address tells which: the same component can
 * stand in the sign-up, in the tour, and in the menu, from where it leads to the profile unless `menu` says otherwise. One
 * that only belongs to such a page goes by the address of that `page`.
 */
export function step_context({
  menu = '/profile',
  page,
}: { menu?: string; page?: string | undefined } = {}): StepContext {
  const common = inject(CommonService);
  const pages = inject(Pages);
  page ??= common.current_page_url;

  const next_in_tour = step_after(page);
  if (next_in_tour !== null) {
    const tour = profile_tour();
    void tour.reload();
    // Its order knows whether the member gets push alerts, which the phone's settings may have changed.
    void inject(PushService).follow_device({ quiet: true });
    return {
      entry: 'tour',
      progress: computed(() => {
        const record = tour.record();
        // The bar keeps its place until the tour is known.
        return record ? to_count(record.process_bar_percent) : tour.loading() ? 0 : null;
      }),
      go_on: () => (next_in_tour ? tour.move(next_in_tour) : pages.go('/profile')),
    };
  }

  const outside = computed(() => undefined);
  if (!signup_step_after(page, common)) return { entry: 'menu', progress: outside, go_on: () => pages.go(menu) };
  return {
    entry: 'signup',
    progress: outside,
    go_on: () => {
      const { path, params } = signup_step_after(page, common)!;
      return pages.go(path, params);
    },
  };
}
