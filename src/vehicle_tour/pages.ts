import { page, PageRow, unbuilt } from '../core/page-row';
import { about_vehicle } from '../vehicles/shared/about-vehicle';

export const pages: readonly PageRow[] = [
  page('save-vehicle-profile-image-step', 'SaveVehicleProfileImageStepPage', unbuilt, about_vehicle),
  page('tire-rotation-reminder-tour-step', 'TireRotationReminderTourStepPage', unbuilt, about_vehicle),
  page('save-mileage', 'SaveMileagePage', unbuilt, about_vehicle),
  page('save-mileage-tour-step', 'SaveMileageTourStepPage', unbuilt, about_vehicle),
  page('save-vehicle-profile-image-tour-step', 'SaveVehicleProfileImageTourStepPage', unbuilt, about_vehicle),
  page(
    'save-vehicle-profile-manual-history-tour-step',
    'SaveVehicleProfileManualHistoryTourStepPage',
    unbuilt,
    about_vehicle,
  ),
  page('emission-reminder-tour-step', 'EmissionReminderTourStepPage', unbuilt, about_vehicle),
  page('maintenance-schedule-reminder-tour-step', 'MaintenanceScheduleReminderTourStepPage', unbuilt, about_vehicle),
  page('oil-change-reminder-tour-step', 'OilChangeReminderTourStepPage', unbuilt, about_vehicle),
  page('recall-alert-reminder-tour-step', 'RecallAlertReminderTourStepPage', unbuilt, about_vehicle),
  page('registration-reminder-tour-step', 'RegistrationReminderTourStepPage', unbuilt, about_vehicle),
  page(
    'connect-vprofile-to-vehicle-on-file-tour-step',
    'ConnectVprofileToVehicleOnFileTourStepPage',
    unbuilt,
    about_vehicle,
  ),
];
