import { page, PageRow } from '../core/pages/page-row';
import type { ReminderKind } from '../vehicle_care/shared/reminders';
import { about_vehicle } from '../vehicles/shared/about-vehicle';
import type { VehicleTourStep } from './shared/vehicle-tour';

/** A step of the tour. `next_step` is the one to request after it. */
function step(
  path: string,
  name: string,
  load: PageRow['load'],
  next_step: VehicleTourStep,
  kind?: ReminderKind,
): PageRow {
  return page(path, name, load, { ...about_vehicle, inputs: { next_step, ...(kind && { kind }) } });
}

const reminder = async () => (await import('./reminder-tour-step.page')).ReminderTourStepPage;

export const pages: readonly PageRow[] = [
  page(
    'save-vehicle-profile-image-step',
    'SaveVehicleProfileImageStepPage',
    async () => (await import('./photo-step.page')).PhotoStepPage,
    about_vehicle,
  ),
  page('save-mileage', 'SaveMileagePage', async () => (await import('./mileage.page')).MileagePage, about_vehicle),

  step(
    'save-vehicle-profile-image-tour-step',
    'SaveVehicleProfileImageTourStepPage',
    async () => (await import('./photo-tour-step.page')).PhotoTourStepPage,
    'connect_vprofile_to_vehicle_on_file_tour_step',
  ),
  step(
    'connect-vprofile-to-vehicle-on-file-tour-step',
    'ConnectVprofileToVehicleOnFileTourStepPage',
    async () => (await import('./connect-tour-step.page')).ConnectTourStepPage,
    'save_mileage_tour_step',
  ),
  step(
    'save-mileage-tour-step',
    'SaveMileageTourStepPage',
    async () => (await import('./mileage-tour-step.page')).MileageTourStepPage,
    'recall_alert_reminder_tour_step',
  ),
  step(
    'recall-alert-reminder-tour-step',
    'RecallAlertReminderTourStepPage',
    reminder,
    'oil_change_reminder_tour_step',
    'recall',
  ),
  step(
    'oil-change-reminder-tour-step',
    'OilChangeReminderTourStepPage',
    reminder,
    'tire_rotation_reminder_tour_step',
    'oil',
  ),
  step(
    'tire-rotation-reminder-tour-step',
    'TireRotationReminderTourStepPage',
    reminder,
    'maintenance_schedule_reminder_tour_step',
    'tire',
  ),
  step(
    'maintenance-schedule-reminder-tour-step',
    'MaintenanceScheduleReminderTourStepPage',
    reminder,
    'registration_reminder_tour_step',
    'oem',
  ),
  step(
    'registration-reminder-tour-step',
    'RegistrationReminderTourStepPage',
    reminder,
    'emission_reminder_tour_step',
    'registration',
  ),
  step(
    'emission-reminder-tour-step',
    'EmissionReminderTourStepPage',
    reminder,
    'save_vehicle_profile_manual_history_tour_step',
    'emission',
  ),
  page(
    'save-vehicle-profile-manual-history-tour-step',
    'SaveVehicleProfileManualHistoryTourStepPage',
    async () => (await import('./history-tour-step.page')).HistoryTourStepPage,
    about_vehicle,
  ),
];
