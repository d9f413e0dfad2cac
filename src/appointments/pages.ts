/*
 * Lists the pages for appointments and for the steps of a question or quote, each with its path,
 * name, loader and options. The loaders import a page's code when they are called, not when this
 * list is read. Several rows can share one class and differ just in their inputs.
 */
import { page } from '../core/pages/page-row';
import type { ContactStep } from './contact_us/contact-steps';

/**
 * Serves both lists of appointments; the `mode` input of each row tells the page which one to
 * show.
 */
const appointments = async () => (await import('./appointments.page')).AppointmentsPage;
const appointment_list = { access: 'member', bar: 'apptmenu', back: 'home', restore: true } as const;

/** Mails and links open the steps of a question by their own addresses. */
function contact_step<Path extends string>(path: Path, name: string, step: ContactStep) {
  // Every step loads the same class, and `step` tells it which view to show. A repeated import
  // gives the module already loaded.
  const load = async () => (await import('./contact_us/contact-us.page')).ContactUsPage;
  return page(path, name, load, { access: 'open', form: true, inputs: { step } });
}

/**
 * The paths of the contact steps have to be "contact-us-" followed by the step's name, because
 * `ContactUsPage` builds them that way when it opens a step.
 */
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
  contact_step('contact-us-step1', 'ContactUsStep1Page', 'step1'),
  contact_step('contact-us-step2', 'ContactUsStep2Page', 'step2'),
  contact_step('contact-us-step2a', 'ContactUsStep2aPage', 'step2a'),
  contact_step('contact-us-step2b', 'ContactUsStep2bPage', 'step2b'),
  contact_step('contact-us-step3', 'ContactUsStep3Page', 'step3'),
  contact_step('contact-us-step4', 'ContactUsStep4Page', 'step4'),
  contact_step('contact-us-step5', 'ContactUsStep5Page', 'step5'),
];
