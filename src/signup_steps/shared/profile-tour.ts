import { inject } from '@angular/core';

import { CommonService } from '../../core/common';
import { Pages } from '../../core/pages/pages';
import type { TourRecord } from '../../core/server/records';
import { tour, TourState } from '../../core/member/tour';
import { dashed } from '../../core/text/dashed';

/** In their order. Each has its own page, and the server decides which one is next. */
const steps = [
  'connect_customer_step1_tour_step',
  'enroll_reward_tour_step',
  'enroll_rebate_tour_step',
  'enroll_membership_tour_step',
  'save_bithday_tour_step',
  'save_push_tour_step',
  'save_vehicle_profile_tour_step',
  'save_profile_image_tour_step',
] as const;
export type ProfileTourStep = (typeof steps)[number];
export type ProfileTourState = TourState<ProfileTourStep>;

/** The page that confirms the shop's record belongs to the step that finds it. */
const step_at = (path: string) =>
  steps.findIndex((step) => path.replace('step2', 'step1').replaceAll('-', '_') === `/${step}`);

/** Returns the step after that of a page: undefined after the last one, null if the page isn't in the tour. */
export function step_after(path: string): ProfileTourStep | undefined | null {
  const at = step_at(path);
  return at < 0 ? null : steps[at + 1];
}

/** How complete the member's profile is, and the steps that it lacks. */
export function profile_tour(): ProfileTourState {
  const common = inject(CommonService);
  const pages = inject(Pages);

  return tour<ProfileTourStep, TourRecord>({
    async ask(api, next_step, options) {
      const push_value = common.isPushEnabled ? '1' : '0';
      const reply = await api.ask('get_profile_process_tour_data', { push_value, next_step }, options);
      const record = (reply.ok && reply.here && reply.profile_tour_data) || null;
      if (record && !next_step) common.profile_tour_data = record;
      return record;
    },
    open(name) {
      common.cust_last_name = '';
      if (!name) return pages.go('/profile');
      const step = steps.find((step) => step === name) ?? 'save_profile_image_tour_step';
      return pages.go(`/${dashed(step)}`);
    },
    async hide(api, type) {
      const reply = await api.ask('save_hide_profile_tour_time', { type }, { purpose: 'background', overlay: true });
      if (reply.ok) common.profile_tour_data = null;
      return reply.ok;
    },
    cached: () => common.profile_tour_data,
  });
}
