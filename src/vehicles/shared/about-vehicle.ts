/** For a page about one of the member's vehicles. The back button opens the vehicle's own page. */
export const about_vehicle = {
  access: 'member',
  bar: 'vehiclemenu',
  back: 'vehicle',
  needs: { ids: ['vehicle_profile_id'], else: '/active-vehicles' },
} as const;
