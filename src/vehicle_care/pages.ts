import { page } from '../core/pages/page-row';
import { about_vehicle } from '../vehicles/shared/about-vehicle';

/** All reminders are one component. */
const reminder = async () => (await import('./reminder.page')).ReminderPage;

export const pages = [
  page(
    'single-maintenance-schedule-details',
    'SingleMaintenanceScheduleDetailsPage',
    async () => (await import('./maintenance-interval.page')).MaintenanceIntervalPage,
    {
      ...about_vehicle,
      back: '/maintenance-schedule-data',
      needs: { ids: ['vehicle_profile_id', 'miles'], else: '/active-vehicles' },
      takes: ['itype'],
      restore: true,
    },
  ),
  page('single-recall-details', 'SingleRecallDetailsPage', async () => (await import('./recall.page')).RecallPage, {
    ...about_vehicle,
    back: '/recalls',
    needs: { ids: ['vehicle_profile_id', 'recall_number', 'campaign_number'], else: '/active-vehicles' },
    restore: true,
  }),
  page(
    'maintenance-schedule-data',
    'MaintenanceScheduleDataPage',
    async () => (await import('./maintenance.page')).MaintenancePage,
    { ...about_vehicle, restore: true },
  ),
  page('recalls', 'RecallsPage', async () => (await import('./recalls.page')).RecallsPage, {
    ...about_vehicle,
    restore: true,
  }),
  page(
    'manage-vehicle-reminders',
    'ManageVehicleRemindersPage',
    async () => (await import('./vehicle-reminders.page')).VehicleRemindersPage,
    { ...about_vehicle, restore: true },
  ),
  page('oil-change-reminder', 'OilChangeReminderPage', reminder, { ...about_vehicle, inputs: { kind: 'oil' } }),
  page('tire-rotation-reminder', 'TireRotationReminderPage', reminder, { ...about_vehicle, inputs: { kind: 'tire' } }),
  page('registration-reminder', 'RegistrationReminderPage', reminder, {
    ...about_vehicle,
    inputs: { kind: 'registration' },
  }),
  page('emission-reminder', 'EmissionReminderPage', reminder, { ...about_vehicle, inputs: { kind: 'emission' } }),
  page('recall-alert-reminder', 'RecallAlertReminderPage', reminder, { ...about_vehicle, inputs: { kind: 'recall' } }),
  page('maintenance-schedule-reminder', 'MaintenanceScheduleReminderPage', reminder, {
    ...about_vehicle,
    inputs: { kind: 'oem' },
  }),
];
