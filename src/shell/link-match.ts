import type { ConstantService } from '../core/shop/constant';

/** Links to the old web site's member area. The first row whose values a link contains counts; the last fits all. */
const member_area = [
  ['task=activate', 'activate_account'],
  ['task=confirm_appt&type=email', 'confirm_appt_email_case'],
  ['task=cancel_appt&type=email', 'cancel_appt_email_case'],
  ['view=login', 'login'],
  ['view=registration', 'signup'],
  ['view=referrals', 'referrals'],
  ['view=rewards&task_case=open_reward_terms', 'open_reward_terms'],
  ['view=rewards&task_case=open_how_reward_works', 'open_how_reward_works'],
  ['view=rewards', 'rewards'],
  ['view=rebates&task_case=unlock_balance', 'view_service_detail_page_case'],
  ['view=rebates&task_case=open_rebate_terms', 'open_rebate_terms'],
  ['view=rebates&task_case=open_how_rebate_works', 'open_how_rebate_works'],
  ['view=rebates', 'rebates'],
  ['view=memberships&task_case=open_membership_perks', 'open_membership_perks'],
  ['view=memberships&task_case=open_how_membership_works', 'open_how_membership_works'],
  ['view=memberships&task_case=open_membership_terms', 'open_membership_terms'],
  ['view=memberships', 'memberships'],
  ['view=unlock_balance', 'view_service_detail_page_case'],
  ['view=open_rebate_terms', 'open_rebate_terms'],
  ['view=open_how_rebate_works', 'open_how_rebate_works'],
  ['view=join_birthday_club', 'join_birthday_club'],
  ['view=join_text_club', 'join_text_club'],
  ['view=profile&layout=connectaccount', 'customer_connect_step1'],
  ['view=profile&layout=join_birthday_club', 'join_birthday_club'],
  ['view=profile&layout=join_text_club', 'join_text_club'],
  ['view=reset&layout=confirm', 'password_reset_confirm_case'],
  ['view=coupons', 'coupons'],
  ['view=myvehicle&task_case=registration_reminder_settings', 'manage_vehicle_reminder_case'],
  ['view=myvehicle&task_case=emissions_reminder_settings', 'manage_vehicle_reminder_case'],
  ['view=myvehicle&task_case=tire_rotation_reminder_settings', 'manage_vehicle_reminder_case'],
  ['view=myvehicle&task_case=oil_change_reminder_settings', 'manage_vehicle_reminder_case'],
  ['view=myvehicle&task_case=recommended_maintenance_settings', 'oem_maintenance_detail_case'],
  ['view=myvehicle&task_case=recall_alert_settings', 'recall_detail_case'],
  ['', 'profile'],
] as const;

/** Links to the old web site's other parts. */
const old_site = [
  ['option=com_appointment', 'create_appt'],
  ['option=com_specials', 'special'],
  ['option=com_testimonial', 'write_review'],
] as const;

/** Paths of the web site. Those of a program can name one of its dialogs in `task_case`, as on the old site. */
const site_paths = [
  ['login_kq_path', 'login'],
  ['signup_kq_path', 'signup'],
  ['appointment_kq_path', 'create_appt'],
  ['reviews_kq_path', 'reviews'],
  ['specials_kq_path', 'special'],
  ['makepayment_kq_path', 'makepayment'],
  ['payinvoice_kq_path', 'payinvoice'],
  ['rebate_kq_path', { view: 'rebates' }],
  ['membership_kq_path', { view: 'memberships' }],
  ['rewards_kq_path', { view: 'rewards' }],
  ['write_review_kq_path', 'write_review'],
  ['faqs_kq_path', 'faqs'],
  ['team_kq_path', 'our_team'],
  ['contact_us_kq_path', 'contact_us'],
] as const;

/** The type of a link, by the name that the server uses too. */
export type LinkType =
  | (typeof member_area)[number][1]
  | (typeof old_site)[number][1]
  | Extract<(typeof site_paths)[number][1], string>
  | 'reservation_url_next_step';

export type LinkData = Partial<
  Record<
    | 'email'
    | 'subscriber_id'
    | 'token'
    | 'id'
    | 'schedule_id'
    | 'type'
    | 'vehicle_filter'
    | 'ronumber'
    | 'vehicle_profile_id'
    | 'miles'
    | 'recall_number'
    | 'campaign_number'
    | 'mode'
    | 'invoice_key'
    | 'url',
    string
  >
>;

export interface LinkMatch {
  type: LinkType;
  data: LinkData;
}

type Query = Partial<Record<string, string>>;
type Site = Pick<ConstantService, 'link_paths' | 'custom_scheme' | 'DOMAIN_NAME'>;

/** Returns the type and the parameters of a link that opened the app, or null if the app doesn't know it. */
export function match_link(link: string, site: Site): LinkMatch | null {
  // Links of the app's own scheme have the same paths as the web site.
  const address = link.replace(new RegExp(`^${site.custom_scheme}:/*`, 'i'), `https://${site.DOMAIN_NAME}/`);
  if (!URL.canParse(address)) return null;
  const { pathname, search } = new URL(address);
  const path = pathname.replace(/^\/+|\/$/g, '');
  // Mails don't escape plus signs: dana+car@example.com.
  const query: Query = Object.fromEntries(new URLSearchParams(search.replaceAll('+', '%2B')));
  const type = path === 'index.php' ? type_on_old_site(query) : type_of_path(path, query, site);
  return type ? { type, data: { ...query, invoice_key: query['s'] ?? '', url: address } } : null;
}

function type_on_old_site(query: Query): LinkType | undefined {
  return first_match(query['option'] === 'com_vehicleowner' ? member_area : old_site, query);
}

function type_of_path(path: string, { task_case }: Query, site: Site): LinkType | undefined {
  const type = site_paths.find(([paths]) => site.link_paths[paths].includes(path))?.[1];
  if (typeof type === 'object') return first_match(member_area, { ...type, task_case });
  if (type) return type;
  return path.includes('reservation') && path.includes('/') ? 'reservation_url_next_step' : undefined;
}

function first_match(rows: readonly (readonly [string, LinkType])[], query: Query): LinkType | undefined {
  return rows.find(([wanted]) => [...new URLSearchParams(wanted)].every(([name, value]) => query[name] === value))?.[1];
}
