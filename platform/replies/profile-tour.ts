/*
 * Tells a member which setup step comes next and how much is done. Progress isn't stored: each
 * step asks the member's data whether it is fulfilled, so a step done elsewhere counts at once.
 * The only state kept here is the hidden flag, which one reply sets and the other reads.
 */
import { refuse, type Replies, success } from '../contract.ts';
import { garage_of } from '../garage/garage.ts';
import type { Member } from '../samples/members.ts';
import { state_of } from '../world.ts';

/** The steps in their order. The tour skips those that the member has already done elsewhere. */
const steps: [name: string, done: (member: Member) => unknown][] = [
  ['connect_customer_step1', ({ subscriber }) => subscriber.customer_id],
  ['enroll_reward', ({ subscriber }) => subscriber.enrolled_for_reward],
  ['enroll_rebate', ({ subscriber }) => subscriber.is_rebate_program_enrolled],
  ['enroll_membership', ({ subscriber }) => subscriber.is_user_have_active_membership],
  ['save_bithday', ({ subscriber }) => subscriber.birthday],
  ['save_push', ({ subscriber }) => subscriber.push_value === '1'],
  ['save_vehicle_profile', (member) => garage_of(member).profiles.length],
  ['save_profile_image', ({ subscriber }) => subscriber.profile_img],
];
/**
 * An index outside the list gives '', including the -1 that findIndex returns when no step is left
 * open.
 */
const name_of = (at: number) => (steps[at] ? `${steps[at][0]}_tour_step` : '');

const tour_of = state_of<Member, { hidden: boolean }>(() => ({ hidden: false }));

export const profile_tour = {
  get_profile_process_tour_data({ next_step }, { member }) {
    const from = next_step ? steps.findIndex((_step, at) => name_of(at) === next_step) : 0;
    if (from < 0) return refuse('Sorry! There is no such step.');
    const open = steps.findIndex(([, done], at) => at >= from && !done(member));
    // Steps before the requested one count too: 3 of 8 make 37.5, which is rounded to 38 percent.
    const done = steps.filter(([, is_done]) => is_done(member)).length;
    // A request that names a step gets an answer even while the tour is hidden.
    const hidden = tour_of(member).hidden && !next_step;
    return success({
      profile_tour_data: {
        next_step_name: hidden ? '' : name_of(open),
        process_bar_percent: Math.round((100 * done) / steps.length),
      },
    });
  },

  save_hide_profile_tour_time({ type }, { member }) {
    tour_of(member).hidden = type === 'hide_some_days';
    return success({});
  },
} satisfies Replies;
