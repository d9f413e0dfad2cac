import { page, PageRow, unbuilt } from '../core/page-row';

export const pages: readonly PageRow[] = [
  page('upcoming-appt', 'UpcomingApptPage', unbuilt, {
    access: 'member',
    bar: 'apptmenu',
    back: 'home',
    restore: true,
  }),
  page('schedule-new-step', 'ScheduleNewStepPage', unbuilt, { access: 'open', bar: 'schedulemenu', form: true }),
  page('history-appt', 'HistoryApptPage', unbuilt, { access: 'member', bar: 'apptmenu', back: 'home', restore: true }),
  page('appt-details', 'ApptDetailsPage', unbuilt, {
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
