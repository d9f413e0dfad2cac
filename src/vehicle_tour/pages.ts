import { page, PageRow, unbuilt } from '../core/page-row';

export const pages: readonly PageRow[] = [
  page('save-vehicle-profile-image-step', 'SaveVehicleProfileImageStepPage', unbuilt, { access: 'member' }),
  page('tire-rotation-reminder-tour-step', 'TireRotationReminderTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('save-mileage', 'SaveMileagePage', unbuilt, { access: 'member' }),
  page('save-mileage-tour-step', 'SaveMileageTourStepPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('save-vehicle-profile-image-tour-step', 'SaveVehicleProfileImageTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('save-vehicle-profile-manual-history-tour-step', 'SaveVehicleProfileManualHistoryTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('emission-reminder-tour-step', 'EmissionReminderTourStepPage', unbuilt, { access: 'member', back: 'vehicle' }),
  page('maintenance-schedule-reminder-tour-step', 'MaintenanceScheduleReminderTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('oil-change-reminder-tour-step', 'OilChangeReminderTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('recall-alert-reminder-tour-step', 'RecallAlertReminderTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('registration-reminder-tour-step', 'RegistrationReminderTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
  page('connect-vprofile-to-vehicle-on-file-tour-step', 'ConnectVprofileToVehicleOnFileTourStepPage', unbuilt, {
    access: 'member',
    back: 'vehicle',
  }),
];
