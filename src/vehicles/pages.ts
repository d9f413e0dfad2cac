import { page, PageRow, unbuilt } from '../core/page-row';
import { about_vehicle } from './shared/about-vehicle';

/** All lists of vehicles are one component. */
const vehicle_list = async () => (await import('./shared/vehicle-list.page')).VehicleListPage;

export const pages: readonly PageRow[] = [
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
  page('save-trim-level', 'SaveTrimLevelPage', unbuilt, { access: 'member', bar: 'vehiclemenu' }),
  page(
    'edit-vehicle-profile',
    'EditVehicleProfilePage',
    async () => (await import('./edit-vehicle-profile.page')).EditVehicleProfilePage,
    { ...about_vehicle, restore: true },
  ),
  page('add-vehicle-step1', 'AddVehicleStep1Page', unbuilt, {
    access: 'member',
    bar: 'vehiclemenu',
    back: '/active-vehicles',
  }),
  page('add-vehicle-step2a', 'AddVehicleStep2aPage', unbuilt, { access: 'member', bar: 'vehiclemenu' }),
  page('add-vehicle-step2b', 'AddVehicleStep2bPage', unbuilt, { access: 'member', bar: 'vehiclemenu' }),
  page('add-vehicle-step3', 'AddVehicleStep3Page', unbuilt, { access: 'member', bar: 'vehiclemenu' }),
  page('add-vehicle-vehicle-list', 'AddVehicleVehicleListPage', unbuilt, { access: 'member', bar: 'vehiclemenu' }),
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
