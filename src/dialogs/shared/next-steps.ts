/** The steps that a dialog can request as it closes. */
export const next_steps = [
  'go_to_contact_page',
  'go_to_login_page',
  'go_to_signupa',
  'open_privacyPolicy',
  'open_device_setting',
] as const;
export type NextStep = (typeof next_steps)[number];
