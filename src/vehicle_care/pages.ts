import { page, PageRow, unbuilt } from '../core/page-row';

export const pages: readonly PageRow[] = [
  page('single-maintenance-schedule-details', 'SingleMaintenanceScheduleDetailsPage', unbuilt, {
    access: 'member',
    needs: { ids: ['vehicle_profile_id', 'miles'], else: '/active-vehicles' },
    restore: true,
  }),
  page('single-recall-details', 'SingleRecallDetailsPage', unbuilt, {
    access: 'member',
    needs: { ids: ['vehicle_profile_id', 'recall_number', 'campaign_number'], else: '/active-vehicles' },
    restore: true,
  }),
  page('tire-rotation-reminder', 'TireRotationReminderPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('emission-reminder', 'EmissionReminderPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('maintenance-schedule-data', 'MaintenanceScheduleDataPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('maintenance-schedule-reminder', 'MaintenanceScheduleReminderPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('manage-vehicle-reminders', 'ManageVehicleRemindersPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('oil-change-reminder', 'OilChangeReminderPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('recall-alert-reminder', 'RecallAlertReminderPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('recalls', 'RecallsPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('registration-reminder', 'RegistrationReminderPage', unbuilt, { access: 'member', back: 'vehicle' }),
];
