import { page, PageRow, unbuilt } from '../core/page-row';

const vehicle_list = async () => (await import('../vehicles/shared/vehicle-list.page')).VehicleListPage;

export const pages: readonly PageRow[] = [
  page('vehicle-service-history', 'VehicleServiceHistoryPage', unbuilt, {
    access: 'member',
    back: '/active-vehicles',
    needs: { ids: ['vehicle_filter'], else: '/history' },
    restore: true,
  }),
  page('view-single-service-details', 'ViewSingleServiceDetailsPage', unbuilt, { access: 'member', restore: true }),
  page('save-tag', 'SaveTagPage', unbuilt, { access: 'member' }),
  page('edit-manual-service', 'EditManualServicePage', unbuilt, { access: 'member' }),
  page('history', 'HistoryPage', vehicle_list, {
    access: 'member',
    bar: 'historymenu',
    back: 'home',
    restore: true,
    inputs: { action: 'get_subsciber_vehicle_list' },
  }),
  page('add-manual-service', 'AddManualServicePage', unbuilt, { access: 'member' }),
  page('vehicle-recommended-services', 'VehicleRecommendedServicesPage', unbuilt, {
    access: 'member',
    back: '/active-vehicles',
  }),
];
