import { page, PageRow, unbuilt } from '../core/page-row';
import { about_vehicle } from '../vehicles/shared/about-vehicle';

export const pages: readonly PageRow[] = [
  page('single-maintenance-schedule-details', 'SingleMaintenanceScheduleDetailsPage', unbuilt, {
    ...about_vehicle,
    needs: { ids: ['vehicle_profile_id', 'miles'], else: '/active-vehicles' },
    restore: true,
  }),
  page('single-recall-details', 'SingleRecallDetailsPage', unbuilt, {
    ...about_vehicle,
    needs: { ids: ['vehicle_profile_id', 'recall_number', 'campaign_number'], else: '/active-vehicles' },
    restore: true,
  }),
  page('tire-rotation-reminder', 'TireRotationReminderPage', unbuilt, about_vehicle),
  page('emission-reminder', 'EmissionReminderPage', unbuilt, about_vehicle),
  page('maintenance-schedule-data', 'MaintenanceScheduleDataPage', unbuilt, { ...about_vehicle, restore: true }),
  page('maintenance-schedule-reminder', 'MaintenanceScheduleReminderPage', unbuilt, about_vehicle),
  page('manage-vehicle-reminders', 'ManageVehicleRemindersPage', unbuilt, { ...about_vehicle, restore: true }),
  page('oil-change-reminder', 'OilChangeReminderPage', unbuilt, about_vehicle),
  page('recall-alert-reminder', 'RecallAlertReminderPage', unbuilt, about_vehicle),
  page('recalls', 'RecallsPage', unbuilt, { ...about_vehicle, restore: true }),
  page('registration-reminder', 'RegistrationReminderPage', unbuilt, about_vehicle),
];
