/*
 * Registers the pages around a vehicle's service history, each as a `page` call with a path, a
 * name, a loader and options. The loaders use dynamic imports, so a page's module isn't requested
 * until its loader runs. Options that spread `about_filter` can override single fields after it.
 * The spread is shallow: an overriding `needs` replaces the whole object, so it has to repeat
 * `vehicle_filter` and `else`.
 */
import { page } from '../core/pages/page-row';

/**
 * The `history` entry shows this list from the vehicles folder, and sets it up through `inputs`.
 */
const vehicle_list = async () => (await import('../vehicles/shared/vehicle-list.page')).VehicleListPage;

/** A page about a vehicle that a vehicle filter names. */
const about_filter = {
  access: 'member',
  bar: 'vehiclemenu',
  back: '/active-vehicles',
  needs: { ids: ['vehicle_filter'], else: '/active-vehicles' },
} as const;

/**
 * Editing needs a `manual_service_id` besides the filter, while adding needs the filter alone,
 * because a new entry has no id yet.
 */
export const pages = [
  page(
    'vehicle-service-history',
    'VehicleServiceHistoryPage',
    async () => (await import('./vehicle-service-history.page')).VehicleServiceHistoryPage,
    { ...about_filter, takes: ['mode'], restore: true },
  ),
  page(
    'view-single-service-details',
    'ViewSingleServiceDetailsPage',
    async () => (await import('./service-record.page')).ServiceRecordPage,
    { ...about_filter, takes: ['manual_service_id', 'ronumber', 'mode'], restore: true },
  ),
  page('save-tag', 'SaveTagPage', async () => (await import('./save-tag.page')).SaveTagPage, {
    ...about_filter,
    bar: 'historymenu',
  }),
  page(
    'edit-manual-service',
    'EditManualServicePage',
    async () => (await import('./edit-manual-service.page')).EditManualServicePage,
    {
      ...about_filter,
      needs: { ids: ['vehicle_filter', 'manual_service_id'], else: '/active-vehicles' },
      form: true,
    },
  ),
  page('history', 'HistoryPage', vehicle_list, {
    access: 'member',
    bar: 'historymenu',
    back: 'home',
    restore: true,
    inputs: { action: 'get_subsciber_vehicle_list' },
  }),
  page(
    'add-manual-service',
    'AddManualServicePage',
    async () => (await import('./add-manual-service.page')).AddManualServicePage,
    { ...about_filter, form: true },
  ),
  page(
    'vehicle-recommended-services',
    'VehicleRecommendedServicesPage',
    async () => (await import('./recommended-services.page')).RecommendedServicesPage,
    about_filter,
  ),
];
