import type { AppointmentAnswer } from '../../src/appointments/actions.ts';
import { type Answers, refuse, success, type Visit } from '../contract.ts';
import { type Member, state_of } from '../world.ts';

/** The visit that the shop has scheduled for each member. */
const next_visit = state_of(({ subscriber }: Member) => ({ schedule_id: `visit-${subscriber.id}`, status: 'open' }));

function answer(send: AppointmentAnswer, status: 'confirmed' | 'cancelled', { world, visitor }: Visit) {
  const member =
    send.type === 'email' ? world.members.find(({ subscriber }) => subscriber.id === send.subscriber_id) : visitor;
  const visit = member && next_visit(member);
  if (visit?.schedule_id !== send.schedule_id) {
    return refuse('Sorry! This appointment isn’t on our schedule any more.', 'appt_not_found');
  }
  visit.status = status;
  return success({ manual_schedule_id: '', ostres_schedule_id: visit.schedule_id }, `Your appointment is ${status}.`);
}

/** The shop doesn't serve them. */
const refused_makes = ['Yugo', 'Trabant'];

export const appointments: Answers = {
  confirm_appt: (send, visit) => answer(send, 'confirmed', visit),
  cancel_appt: (send, visit) => answer(send, 'cancelled', visit),

  check_vehicle_custom_make: ({ custom_make }) =>
    refused_makes.includes(custom_make.trim())
      ? refuse(`Sorry! We don’t service vehicles made by ${custom_make.trim()}.`, 'invalid')
      : success({}),
};
