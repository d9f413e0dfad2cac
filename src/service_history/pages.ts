import { page, PageRow, unbuilt } from '../core/page-row';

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
  page('history', 'HistoryPage', unbuilt, { access: 'member', bar: 'historymenu', back: 'home', restore: true }),
  page('add-manual-service', 'AddManualServicePage', unbuilt, { access: 'member' }),
  page('vehicle-recommended-services', 'VehicleRecommendedServicesPage', unbuilt, {
    access: 'member',
    back: '/active-vehicles',
  }),
];
