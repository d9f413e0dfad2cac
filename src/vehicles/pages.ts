import { page } from '../core/pages/page-row';
import { about_vehicle } from './shared/about-vehicle';
import type { AddVehicleStep } from './shared/adding/steps';

/** All lists of vehicles are one component. */
const vehicle_list = async () => (await import('./shared/vehicle-list.page')).VehicleListPage;

function add_vehicle<Path extends string>(path: Path, name: string, step: AddVehicleStep) {
  const load = async () => (await import('./add-vehicle.page')).AddVehiclePage;
  return page(path, name, load, { access: 'member', bar: 'vehiclemenu', inputs: { step } });
}

export const pages = [
  page('vehicles', 'VehiclesPage', vehicle_list, {
    access: 'member',
    bar: 'vehiclemenu',
    back: 'home',
    restore: true,
    inputs: { action: 'get_subs_added_vehicle_list' },
  }),
  page(
    'view-vehicle-details',
    'ViewVehicleDetailsPage',
    async () => (await import('./view-vehicle-details.page')).ViewVehicleDetailsPage,
    {
      ...about_vehicle,
      back: '/active-vehicles',
      takes: ['from_type'],
      restore: true,
    },
  ),
  page(
    'view-vehicle-on-file-service',
    'ViewVehicleOnFileServicePage',
    async () => (await import('./view-vehicle-on-file-service.page')).ViewVehicleOnFileServicePage,
    {
      access: 'member',
      bar: 'vehiclemenu',
      back: '/active-vehicles',
      needs: { ids: ['vehicle_filter'], else: '/active-vehicles' },
      restore: true,
    },
  ),
  page(
    'view-vehicle-on-file-vehicle',
    'ViewVehicleOnFileVehiclePage',
    async () => (await import('./view-vehicle-on-file-vehicle.page')).ViewVehicleOnFileVehiclePage,
    { ...about_vehicle, restore: true },
  ),
  page(
    'edit-vehicle-profile',
    'EditVehicleProfilePage',
    async () => (await import('./edit-vehicle-profile.page')).EditVehicleProfilePage,
    { ...about_vehicle, takes: ['from_type'], restore: true },
  ),
  add_vehicle('add-vehicle-step1', 'AddVehicleStep1Page', 'record'),
  add_vehicle('add-vehicle-step2a', 'AddVehicleStep2aPage', 'vin'),
  add_vehicle('add-vehicle-step2b', 'AddVehicleStep2bPage', 'type'),
  add_vehicle('add-vehicle-step3', 'AddVehicleStep3Page', 'confirm'),
  add_vehicle('save-trim-level', 'SaveTrimLevelPage', 'trim'),
  // Only old links open this page.
  add_vehicle('add-vehicle-vehicle-list', 'AddVehicleVehicleListPage', 'record'),
  page('active-vehicles', 'ActiveVehiclesPage', vehicle_list, {
    access: 'member',
    bar: 'vehiclemenu',
    back: 'home',
    inputs: { action: 'get_active_vehicle_list_new' },
  }),
  page('not-active-vehicles', 'NotActiveVehiclesPage', vehicle_list, {
    access: 'member',
    bar: 'vehiclemenu',
    back: 'home',
    inputs: { action: 'get_not_active_vehicle_list' },
  }),
  page('not-connected-vehicles', 'NotConnectedVehiclesPage', vehicle_list, {
    access: 'member',
    bar: 'vehiclemenu',
    back: 'home',
    inputs: { action: 'get_not_connected_vehicle_list' },
  }),
];
