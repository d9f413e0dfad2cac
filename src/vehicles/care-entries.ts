import type { ShopInfo, Truth } from '../core/server/records';
import type { VehicleProfile, VehicleStarAction } from './actions';
import type { VehicleNavigation } from './shared/vehicle-navigation';

interface CareEntry {
  title: string;
  icon: string;
  earns: VehicleStarAction;
  needs_attention: Truth;
  open: () => Promise<void>;
}

/** The links to a vehicle's recalls, maintenance schedule and reminders. Only an active vehicle has them. */
export function care_entries(
  vehicle: VehicleProfile | null,
  shop: ShopInfo,
  navigation: VehicleNavigation,
): CareEntry[] {
  if (vehicle?.vehicle_status !== 'active') return [];
  const has_data = !!shop.is_vehicle_api_integration_done;
  const recalls: CareEntry = {
    title: 'Recalls & Safety Information',
    icon: 'warning',
    earns: 'turn_on_recall_alert_reminder',
    needs_attention: vehicle.is_unread_recalls,
    open: () => navigation.open_recalls(vehicle),
  };
  const maintenance: CareEntry = {
    title: 'OEM Maintenance Schedule',
    icon: 'clipboard-text',
    earns: 'turn_on_oem_maintenance_reminder',
    needs_attention: false,
    open: () => navigation.open_maintenance(vehicle),
  };
  const reminders: CareEntry = {
    title: 'Manage Vehicle Reminders',
    icon: 'bell',
    earns: 'set_oil_change_reminder',
    needs_attention:
      vehicle.is_show_oil_change_notice ||
      vehicle.is_show_tire_rotation_notice ||
      vehicle.is_show_registration_renewal_notice ||
      vehicle.is_show_emission_reminder_notice,
    open: () => navigation.open_reminders(vehicle),
  };
  return [
    ...(has_data && shop.is_recall_template_on ? [recalls] : []),
    ...(has_data && shop.is_oem_template_on ? [maintenance] : []),
    reminders,
  ];
}
