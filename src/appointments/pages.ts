import { page, PageRow, unbuilt } from '../core/page-row';

const appointments = async () => (await import('./appointments.page')).AppointmentsPage;
const appointment_list = { access: 'member', bar: 'apptmenu', back: 'home', restore: true } as const;

export const pages: readonly PageRow[] = [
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
    restore: true,
  }),
  page('contact-us-step1', 'ContactUsStep1Page', unbuilt, { access: 'open', form: true }),
  page('contact-us-step2', 'ContactUsStep2Page', unbuilt, { access: 'open', form: true }),
  page('contact-us-step2a', 'ContactUsStep2aPage', unbuilt, { access: 'open', form: true }),
  page('contact-us-step2b', 'ContactUsStep2bPage', unbuilt, { access: 'open', form: true }),
  page('contact-us-step3', 'ContactUsStep3Page', unbuilt, { access: 'open', form: true }),
  page('contact-us-step4', 'ContactUsStep4Page', unbuilt, { access: 'open', form: true }),
  page('contact-us-step5', 'ContactUsStep5Page', unbuilt, { access: 'open', form: true }),
];
