import type { AppointmentAnswer, AppointmentIds } from '../../src/appointments/actions.ts';
import { refuse, type Replies, type RequestContext, success } from '../contract.ts';
import { sample_appointments } from '../samples/appointments.ts';
import type { Member } from '../samples/members.ts';
import { state_of } from '../world.ts';
import { page_of } from '../page-of.ts';

/** A new member has no appointments. */
export const appointments_of = state_of((member: Member) =>
  member.customer ? sample_appointments(member.subscriber.id) : [],
);

const gone = () => refuse('Sorry! This appointment isn’t on our schedule any more.', 'appt_not_found');

function find(member: Member | undefined, { appt_id, schedule_id }: AppointmentIds) {
  if (!member || (!appt_id && !schedule_id)) return undefined;
  return appointments_of(member).find((row) => row.appt_id === appt_id && row.schedule_id === schedule_id);
}

function answer(send: AppointmentAnswer, resp_status: 'confirm' | 'cancel', { world, visitor }: RequestContext) {
  const member =
    send.type === 'email' ? world.members.find(({ subscriber }) => subscriber.id === send.subscriber_id) : visitor;
  const appointment = find(member, send);
  if (!appointment) return gone();
  appointment.resp_status = resp_status;
  return success(
    { manual_schedule_id: appointment.appt_id, ostres_schedule_id: appointment.schedule_id },
    `Your appointment is ${resp_status === 'confirm' ? 'confirmed' : 'cancelled'}.`,
  );
}

const refused_makes = ['Yugo', 'Trabant'];

export const appointments = {
  get_subscriber_appts({ mode, ...paging }, { member }) {
    const rows = appointments_of(member).filter((row) => row.mode === mode);
    return success(page_of(rows, paging, 'appt_list_data', 'is_more_appt'));
  },

  get_single_appt_details(send, { member }) {
    const single_appt_data = find(member, send);
    return single_appt_data ? success({ single_appt_data }) : gone();
  },

  update_appt_calendar_event_tracking(send, { member }) {
    const appointment =
      send.request_type === 'appt_request'
        ? appointments_of(member).find(({ appt_request_id }) => appt_request_id === send.appt_request_id)
        : find(member, send);
    if (!appointment) return gone();
    appointment.is_calendar_event_created = '1';
    return success({});
  },

  confirm_appt: (send, context) => answer(send, 'confirm', context),
  cancel_appt: (send, context) => answer(send, 'cancel', context),

  check_vehicle_custom_make: ({ custom_make }) =>
    refused_makes.includes(custom_make.trim())
      ? refuse(`Sorry! We don’t service vehicles made by ${custom_make.trim()}.`, 'invalid')
      : success({}),
} satisfies Replies;
