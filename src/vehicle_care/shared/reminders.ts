import { numberFormat } from '../../core/text/format';
import type { SetupStep } from '../../vehicle_tour/shared/setup-chain';
import type { VehicleProfile } from '../../vehicles/actions';
import type { AlertChannel, ReminderSettings } from '../actions';

export type ReminderKind = Exclude<SetupStep, 'photo' | 'mileage'>;

/** When the reminder is due: at a mileage, or on a day. */
type Due =
  | { field: 'oil_change' | 'tire_rotation'; label: string }
  | { field: 'registration_date' | 'emission_reminder_date'; past: string };

interface Reminder {
  /** The name in the list of reminders. */
  name?: string;
  title: string;
  heading: string;
  line: string;
  due?: Due;
  /** The field that says how the member is reminded. */
  setting: keyof ReminderSettings & `${string}_setting`;
  /** A field that every save has to send back. */
  carries?: 'license' | 'maintenance_driving_habit';
  overdue?: keyof VehicleProfile & `is_show_${string}`;
  action:
    | 'save_oil_change_reminder'
    | 'save_tire_rotation_reminder'
    | 'save_registration_reminder'
    | 'save_emission_reminder'
    | 'save_recall_alert_reminder_new'
    | 'save_maintenance_schedule_reminder_new';
  /** The error when the member saves without a choice. */
  incomplete?: string;
}

export const reminders: Record<ReminderKind, Reminder> = {
  oil: {
    name: 'Oil Change',
    title: 'Oil Change Reminder',
    heading: 'Oil Change Reminder',
    line: 'PLEASE ENTER THE MILEAGE FOR YOUR NEXT OIL CHANGE.',
    due: { field: 'oil_change', label: 'Mileage Oil Change Due' },
    setting: 'oil_change_reminder_setting',
    overdue: 'is_show_oil_change_notice',
    action: 'save_oil_change_reminder',
  },
  tire: {
    name: 'Tire Rotation',
    title: 'Tire Rotation Reminder',
    heading: 'Tire Rotation Reminder',
    line: 'PLEASE ENTER THE MILEAGE FOR YOUR NEXT TIRE ROTATION.',
    due: { field: 'tire_rotation', label: 'Mileage Tire Rotation Due' },
    setting: 'tire_rotation_reminder_setting',
    overdue: 'is_show_tire_rotation_notice',
    action: 'save_tire_rotation_reminder',
  },
  registration: {
    name: 'Registration Renewal',
    title: 'Registration Reminder',
    heading: 'Registration Reminder',
    line: 'PLEASE ENTER THE DATE FOR YOUR VEHICLE REGISTRATION RENEWAL.',
    due: { field: 'registration_date', past: 'Registration Date Should be greater than current date.' },
    setting: 'registration_reminder_setting',
    carries: 'license',
    overdue: 'is_show_registration_renewal_notice',
    action: 'save_registration_reminder',
  },
  emission: {
    name: 'Emission Inspection',
    title: 'Emission Reminder',
    heading: 'Emission Inspection Reminder',
    line: 'PLEASE ENTER THE DATE FOR YOUR NEXT REQUIRED EMISSION INSPECTION.',
    due: { field: 'emission_reminder_date', past: 'Emission Date Should be greater than current date.' },
    setting: 'emission_reminder_setting',
    overdue: 'is_show_emission_reminder_notice',
    action: 'save_emission_reminder',
  },
  recall: {
    title: 'Recall Alerts',
    heading: 'Recall Alert Reminder',
    line: 'PLEASE CHOOSE IF YOU WANT TO RECEIVE AN ALERT FOR NEWLY RELEASED RECALLS.',
    setting: 'recall_alert_reminder_setting',
    action: 'save_recall_alert_reminder_new',
    incomplete: 'Please Choose Recall alert Reminder Setting',
  },
  oem: {
    title: 'Maintenance Schedule',
    heading: 'Maintenance Schedule Reminder',
    line: 'PLEASE CHOOSE IF YOU WANT TO RECEIVE AN ALERT AS YOUR VEHICLE IS DUE FOR RECOMMENDED SERVICE.',
    setting: 'maintenance_schedule_reminder_setting',
    carries: 'maintenance_driving_habit',
    action: 'save_maintenance_schedule_reminder_new',
    incomplete: 'Please Choose Maintenance Schedule Reminder Setting',
  },
};

/** These two come from the vehicle-data service. Each has a list of its own, and needs no date. */
export function has_list(kind: ReminderKind): kind is 'recall' | 'oem' {
  return kind === 'recall' || kind === 'oem';
}

export const channels = [
  ['email', 'Email'],
  ['app_alert', 'App Alert'],
  ['email_app_alert', 'Both'],
] as const;

export interface ReminderEntries {
  /** A mileage, or a day as YYYY-MM-DD. */
  due: string;
  channel: AlertChannel;
  carried: string;
}

export function read_reminder(kind: ReminderKind, vehicle: VehicleProfile): ReminderEntries {
  const { due, setting, carries } = reminders[kind];
  return { due: due_of(due, vehicle), channel: vehicle[setting], carried: carries ? vehicle[carries] : '' };
}

/** The entries as fields of the vehicle, which the server expects too. */
export function reminder_fields(kind: ReminderKind, entries: ReminderEntries): Partial<VehicleProfile> {
  const { due, setting, carries } = reminders[kind];
  const at = due && ('past' in due ? entries.due || null : numberFormat(entries.due));
  return {
    ...(due && { [due.field]: at }),
    [setting]: entries.channel,
    ...(carries && { [carries]: entries.carried }),
  };
}

/** A reminder that is on needs its mileage or day. */
export function is_complete(kind: ReminderKind, { due, channel }: ReminderEntries): boolean {
  const at = reminders[kind].due;
  if (!channel || channel === 'none' || !at) return !!channel;
  return !!('past' in at ? due : numberFormat(due));
}

export function due_of(due: Due | undefined, vehicle: VehicleProfile): string {
  return (due && vehicle[due.field]) || '';
}
