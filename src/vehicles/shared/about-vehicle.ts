import type { PageInfo } from '../../core/pages/page-row';

/** A page about one of the member's vehicles, which leads back to the vehicle's own. */
export const about_vehicle: PageInfo = {
  access: 'member',
  bar: 'vehiclemenu',
  back: 'vehicle',
  needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
};
