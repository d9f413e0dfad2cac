/*
 * Ties each path of the tour and of the vehicle set-up to a page name and a loader. The loaders
 * use dynamic imports, so a page's code is fetched when its loader runs. The reminder paths share
 * one component and differ only in the kind that they pass to it.
 */
import { page } from '../core/pages/page-row';
import type { ReminderKind } from '../vehicle_care/shared/reminders';
import { about_vehicle } from '../vehicles/shared/about-vehicle';

/** A reminder as a step of the tour. */
function reminder<Path extends string>(path: Path, name: string, kind: ReminderKind) {
  // Each reminder path gets its own loader, but they import the same module, which is evaluated
  // only once.
  const load = async () => (await import('./reminder-tour-step.page')).ReminderTourStepPage;
  // `inputs` comes after the spread, so it would replace an `inputs` in about_vehicle. The kind
  // fills the component's required input: 'oil-change-reminder-tour-step' passes 'oil', for
  // example.
  return page(path, name, load, { ...about_vehicle, inputs: { kind } });
}

/**
 * Paths that end in -tour-step belong to the tour. The other two, for the photo and the mileage,
 * open the pages that also serve a newly added vehicle.
 */
export const pages = [
  page(
    'save-vehicle-profile-image-step',
    'SaveVehicleProfileImageStepPage',
    async () => (await import('./photo-step.page')).PhotoStepPage,
    about_vehicle,
  ),
  page('save-mileage', 'SaveMileagePage', async () => (await import('./mileage.page')).MileagePage, about_vehicle),

  page(
    'save-vehicle-profile-image-tour-step',
    'SaveVehicleProfileImageTourStepPage',
    async () => (await import('./photo-tour-step.page')).PhotoTourStepPage,
    about_vehicle,
  ),
  page(
    'connect-vprofile-to-vehicle-on-file-tour-step',
    'ConnectVprofileToVehicleOnFileTourStepPage',
    async () => (await import('./connect-tour-step.page')).ConnectTourStepPage,
    about_vehicle,
  ),
  page(
    'save-mileage-tour-step',
    'SaveMileageTourStepPage',
    async () => (await import('./mileage-tour-step.page')).MileageTourStepPage,
    about_vehicle,
  ),
  reminder('recall-alert-reminder-tour-step', 'RecallAlertReminderTourStepPage', 'recall'),
  reminder('oil-change-reminder-tour-step', 'OilChangeReminderTourStepPage', 'oil'),
  reminder('tire-rotation-reminder-tour-step', 'TireRotationReminderTourStepPage', 'tire'),
  reminder('maintenance-schedule-reminder-tour-step', 'MaintenanceScheduleReminderTourStepPage', 'oem'),
  reminder('registration-reminder-tour-step', 'RegistrationReminderTourStepPage', 'registration'),
  reminder('emission-reminder-tour-step', 'EmissionReminderTourStepPage', 'emission'),
  page(
    'save-vehicle-profile-manual-history-tour-step',
    'SaveVehicleProfileManualHistoryTourStepPage',
    async () => (await import('./history-tour-step.page')).HistoryTourStepPage,
    about_vehicle,
  ),
];
