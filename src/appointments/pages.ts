import { page } from '../core/pages/page-row';

const appointments = async () => (await import('./appointments.page')).AppointmentsPage;
const appointment_list = { access: 'member', bar: 'apptmenu', back: 'home', restore: true } as const;

/** Mails and links open the steps of a question by their own addresses. */
function contact_step<Step extends string>(step: Step) {
  const load = async () => (await import('./contact_us/contact-us.page')).ContactUsPage;
  const inputs = { step: `step${step}` };
  return page(`contact-us-step${step}`, `ContactUsStep${step}Page`, load, { access: 'open', form: true, inputs });
}

export const pages = [
  page('upcoming-appt', 'UpcomingApptPage', appointments, { ...appointment_list, inputs: { mode: 'upcoming' } }),
  page('history-appt', 'HistoryApptPage', appointments, { ...appointment_list, inputs: { mode: 'history' } }),
  page(
    'schedule-new-step',
    'ScheduleNewStepPage',
    async () => (await import('./wizard/schedule-new-step.page')).ScheduleNewStepPage,
    { access: 'open', bar: 'apptmenu', form: true },
  ),
  page('appt-details', 'ApptDetailsPage', async () => (await import('./appt-details.page')).ApptDetailsPage, {
    access: 'member',
    bar: 'apptmenu',
    back: '/upcoming-appt',
    takes: ['appt_id', 'schedule_id', 'mode'],
    restore: true,
  }),
  contact_step('1'),
  contact_step('2'),
  contact_step('2a'),
  contact_step('2b'),
  contact_step('3'),
  contact_step('4'),
  contact_step('5'),
];
