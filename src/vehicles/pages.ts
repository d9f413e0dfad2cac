import { page, PageRow, unbuilt } from '../core/page-row';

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
  page('view-vehicle-details', 'ViewVehicleDetailsPage', unbuilt, {
    access: 'member',
    back: '/active-vehicles',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('view-vehicle-on-file-service', 'ViewVehicleOnFileServicePage', unbuilt, { access: 'member', restore: true }),
  page('view-vehicle-on-file-vehicle', 'ViewVehicleOnFileVehiclePage', unbuilt, {
    access: 'member',
    back: 'vehicle',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('save-trim-level', 'SaveTrimLevelPage', unbuilt, { access: 'member' }),
  page('edit-vehicle-profile', 'EditVehicleProfilePage', unbuilt, {
    access: 'member',
    needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
    restore: true,
  }),
  page('add-vehicle-step1', 'AddVehicleStep1Page', unbuilt, { access: 'member', back: '/active-vehicles' }),
  page('add-vehicle-step2a', 'AddVehicleStep2aPage', unbuilt, { access: 'member' }),
  page('add-vehicle-step2b', 'AddVehicleStep2bPage', unbuilt, { access: 'member' }),
  page('add-vehicle-step3', 'AddVehicleStep3Page', unbuilt, { access: 'member' }),
  page('add-vehicle-vehicle-list', 'AddVehicleVehicleListPage', unbuilt, { access: 'member' }),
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
