/*
 * Checks how match_link sorts a link into a type and which values it takes from it. The first
 * tables cover the old web site's query strings, the next one covers paths on the shop's site and
 * links with the app's own scheme. The last tests look at the data: decoding, an invoice's key and
 * the rebuilt web address. A link that fits nothing has to give undefined, not a default type.
 */
import { TestBed } from '@angular/core/testing';

import { ConstantService } from '../core/shop/constant';
import { match_link } from './link-match';

/**
 * The last test expects app links to be rebuilt on this address, so it has to agree with the one
 * that ConstantService supplies.
 */
const shop = 'https://www.marlowstreet.example';
/**
 * The service is injected at each call and not when the file loads, so it comes from the running
 * test's injector.
 */
const match = (link: string) => match_link(link, TestBed.inject(ConstantService));

describe('a link that opened the app', () => {
  // The option decides here. The last two rows show that view=login means nothing without the
  // member area's option, although the next table maps it to a login.
  test.each([
    ['option=com_appointment', 'create_appt'],
    ['option=com_specials', 'special'],
    ['option=com_testimonial', 'write_review'],
    ['option=com_vehicleowner', 'profile'],
    ['option=com_other&view=login', undefined],
    ['view=login', undefined],
  ])('of the old web site: %s is %s', (query, type) => expect(match(`${shop}/index.php?${query}`)?.type).toBe(type));

  // Each row gives a type and the queries that must all lead to it. Several rows guard the order
  // of the checks: cancel_appt with type=sms isn't the mail case, so its view decides and it
  // becomes coupons. A task_case counts only with a fitting view: open_rebate_terms under
  // view=rewards stays plain rewards. Likewise view=reset needs layout=confirm, or it falls back
  // to the profile.
  test.each([
    ['activate_account', ['view=login&task=activate']],
    ['confirm_appt_email_case', ['task=confirm_appt&type=email']],
    ['cancel_appt_email_case', ['task=cancel_appt&type=email']],
    ['coupons', ['task=cancel_appt&type=sms&view=coupons']],
    ['login', ['view=login']],
    ['signup', ['view=registration']],
    ['referrals', ['view=referrals']],
    ['rewards', ['view=rewards', 'view=rewards&task_case=open_rebate_terms']],
    ['open_reward_terms', ['view=rewards&task_case=open_reward_terms']],
    ['open_how_reward_works', ['view=rewards&task_case=open_how_reward_works']],
    ['view_service_detail_page_case', ['view=rebates&task_case=unlock_balance', 'view=unlock_balance']],
    ['open_rebate_terms', ['view=rebates&task_case=open_rebate_terms', 'view=open_rebate_terms']],
    ['open_how_rebate_works', ['view=rebates&task_case=open_how_rebate_works', 'view=open_how_rebate_works']],
    ['rebates', ['view=rebates']],
    ['open_membership_perks', ['view=memberships&task_case=open_membership_perks']],
    ['open_how_membership_works', ['view=memberships&task_case=open_how_membership_works']],
    ['open_membership_terms', ['view=memberships&task_case=open_membership_terms']],
    ['memberships', ['view=memberships']],
    ['join_birthday_club', ['view=join_birthday_club', 'view=profile&layout=join_birthday_club']],
    ['join_text_club', ['view=join_text_club', 'view=profile&layout=join_text_club']],
    ['customer_connect_step1', ['view=profile&layout=connectaccount']],
    ['password_reset_confirm_case', ['view=reset&layout=confirm']],
    ['profile', ['view=reset', 'view=myvehicle']],
    [
      'manage_vehicle_reminder_case',
      [
        'view=myvehicle&task_case=registration_reminder_settings',
        'view=myvehicle&task_case=emissions_reminder_settings',
        'view=myvehicle&task_case=tire_rotation_reminder_settings',
        'view=myvehicle&task_case=oil_change_reminder_settings',
      ],
    ],
    ['oem_maintenance_detail_case', ['view=myvehicle&task_case=recommended_maintenance_settings']],
    ['recall_detail_case', ['view=myvehicle&task_case=recall_alert_settings']],
  ])('into the old member area is %s with any of %o', (type, queries) => {
    // The optional chaining keeps an unmatched query as undefined, which then shows up as an extra
    // member of the set below.
    const types = queries.map((query) => match(`${shop}/index.php?option=com_vehicleowner&${query}`)?.type);
    // Sets drop duplicates, so two queries that both give profile equal a set with just profile,
    // while one stray result makes the test fail.
    expect(new Set(types)).toEqual(new Set([type]));
  });

  // A store's name may precede the page, and a slash may follow it. Some rows differ only
  // slightly: reservations matches after a store's name but not directly after the host, and
  // Signin fails because case counts. With the app's scheme the page may stand where a web link
  // has its host, so both two and three slashes work.
  test.each([
    [`${shop}/signin`, 'login'],
    [`${shop}/maplewood/signup/`, 'signup'],
    [`${shop}/appointment`, 'create_appt'],
    [`${shop}/south-orange/request-appointment`, 'create_appt'],
    [`${shop}/reservation`, 'create_appt'],
    [`${shop}/reservation/next-step`, 'reservation_url_next_step'],
    [`${shop}/maplewood/reservations`, 'reservation_url_next_step'],
    [`${shop}/reservations`, undefined],
    [`${shop}/reviews`, 'reviews'],
    [`${shop}/specials`, 'special'],
    [`${shop}/makepayment`, 'makepayment'],
    [`${shop}/payinvoice?s=abc`, 'payinvoice'],
    [`${shop}/rebates?task_case=unlock_balance`, 'view_service_detail_page_case'],
    [`${shop}/rebates?task=activate`, 'rebates'],
    [`${shop}/memberships?task_case=open_membership_perks`, 'open_membership_perks'],
    [`${shop}/rewards?task_case=open_how_reward_works`, 'open_how_reward_works'],
    [`${shop}/talk`, 'write_review'],
    [`${shop}/faqs`, 'faqs'],
    [`${shop}/our-team`, 'our_team'],
    [`${shop}/contact-us?mode=quote`, 'contact_us'],
    [`${shop}/Signin`, undefined],
    [shop, undefined],
    ['torvanix://signin', 'login'],
    ['torvanix:///maplewood/signin/', 'login'],
    ['torvanix://index.php?option=com_specials', 'special'],
    ['signin', undefined],
  ])('%s is %s', (link, type) => expect(match(link)?.type).toBe(type));

  // The plus sign and the broken escape are where usual decoders fail: URLSearchParams turns a
  // plus into a space, and decodeURIComponent throws on "100%". Both values have to come through
  // as they were written.
  test.each([
    ['escapes', 'email=dana%40example.com&token=a%2Fb', { email: 'dana@example.com', token: 'a/b' }],
    ['a plus sign', 'email=dana+car@example.com', { email: 'dana+car@example.com' }],
    ['a broken escape', 'vehicle_filter=100%', { vehicle_filter: '100%' }],
  ])('returns its values unchanged, with %s', (_what, query, data) => {
    // toMatchObject compares only the listed keys, so the data may hold further ones.
    expect(match(`${shop}/index.php?option=com_vehicleowner&${query}`)?.data).toMatchObject(data);
  });

  // Both links use the app's scheme. The parameter s becomes invoice_key, and for the booking page
  // "maplewood", the path and the query are kept behind the shop's web address.
  test('returns the key of an invoice, and the address of the shop’s own booking page', () => {
    expect(match('torvanix://payinvoice?s=abc')?.data.invoice_key).toBe('abc');
    expect(match('torvanix://maplewood/reservation?day=2')?.data.url).toBe(`${shop}/maplewood/reservation?day=2`);
  });
});
