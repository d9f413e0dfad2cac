import { page, PageRow, unbuilt } from '../core/page-row';

const vehicle_list = async () => (await import('../vehicles/shared/vehicle-list.page')).VehicleListPage;

export const pages: readonly PageRow[] = [
  page('vehicle-service-history', 'VehicleServiceHistoryPage', unbuilt, {
    access: 'member',
    bar: 'vehiclemenu',
    back: '/active-vehicles',
    needs: { ids: ['vehicle_filter'], else: '/history' },
    restore: true,
  }),
  page('view-single-service-details', 'ViewSingleServiceDetailsPage', unbuilt, {
    access: 'member',
    bar: 'vehiclemenu',
    restore: true,
  }),
  page('save-tag', 'SaveTagPage', unbuilt, { access: 'member', bar: 'historymenu' }),
  page('edit-manual-service', 'EditManualServicePage', unbuilt, { access: 'member', bar: 'vehiclemenu' }),
  page('history', 'HistoryPage', vehicle_list, {
    access: 'member',
    bar: 'historymenu',
    back: 'home',
    restore: true,
    inputs: { action: 'get_subsciber_vehicle_list' },
  }),
  page('add-manual-service', 'AddManualServicePage', unbuilt, { access: 'member', bar: 'vehiclemenu' }),
  page('vehicle-recommended-services', 'VehicleRecommendedServicesPage', unbuilt, {
    access: 'member',
    bar: 'vehiclemenu',
    back: '/active-vehicles',
  }),
];
