/*
 * Tests `preferences` without a page, by comparing what `to_save` would send and what `rows`
 * offers. `choices_of` puts a member and a shop into the injected `CommonService` and builds the
 * choices on it. Several tests then replace the record in that same service, to see which choices
 * follow it and which stay as the member set them.
 */
import { TestBed } from '@angular/core/testing';

import { CommonService } from '../core/common';
import type { ShopInfo, SubscriberData } from '../core/server/records';
import { preferences } from './preferences';

/**
 * Both '1' and 'email' count as on. Car care tips and the newsletter are missing here, which
 * counts as off.
 */
const mail_and_texts = {
  cell_phone: '973-555-0188',
  cell_phone_status: 'VERIFIED',
  verify_cell_phone: '',
  specials: '1',
  specials_sms: '1',
  reward_alert: 'email',
  reward_alert_sms: '1',
  service_alert: 'email',
  service_alert_sms: '0',
  appt_reminders: '0',
  appt_reminders_sms: '0',
};
const nothing = { cell_phone: '', cell_phone_status: '', verify_cell_phone: '', customer_id: '' };
/**
 * The same choices, but the pending number means that the member can't get texts yet.
 */
const waits_for_join = { ...mail_and_texts, cell_phone_status: 'PENDING' };

/**
 * There is no default for texts about rewards. In the second case below, `reward_alert_sms` is
 * therefore not saved although the record has it on, while `service_alert_sms` is saved although
 * the record has it off.
 */
const shop = {
  subsc_signup_service_email: '1',
  subsc_signup_service_sms: '1',
  subsc_signup_reward_email: '1',
  subsc_signup_carcaretips_email: '1',
};

describe('the communication preferences', () => {
  let common: CommonService;

  // Keeps the service in `common`, so that a test can change the record after the choices were
  // built.
  function choices_of(member: object | null, { in_signup = false, datasyncsettings = {} } = {}) {
    common = TestBed.inject(CommonService);
    common.subscriber_data = member as SubscriberData | null;
    common.appData = { shop_info: { datasyncsettings } as ShopInfo };
    return preferences(common, in_signup);
  }

  /** The server's fields that are on, without `specials`, which always is. */
  function on(choices: ReturnType<typeof preferences>, options = {}): string {
    const names = Object.entries(choices.to_save(options)).flatMap(([name, value]) =>
      value === '1' || value === 'email' ? [name] : [],
    );
    // `to_save` lists `specials` first, so dropping the first name removes it. The expected
    // strings below follow the order of that object.
    return names.slice(1).join(' ');
  }

  // Each case has a name, the member, the options for `choices_of`, those for `to_save` and the
  // fields expected to be on.
  it.each([
    ['as on record', mail_and_texts, {}, {}, 'specials_sms reward_alert reward_alert_sms service_alert'],
    [
      'with the shop’s defaults for texts that the member can’t see',
      waits_for_join,
      { datasyncsettings: shop },
      {},
      'reward_alert service_alert service_alert_sms',
    ],
    ['as off without any defaults', nothing, { in_signup: true }, { skipped: true }, ''],
    [
      'with the shop’s defaults for a new member',
      mail_and_texts,
      { in_signup: true, datasyncsettings: shop },
      {},
      'specials_sms car_care_tips reward_alert reward_alert_sms service_alert service_alert_sms',
    ],
  ])('are saved %s', (_how, member, shown, options, expected) => {
    expect(on(choices_of(member, shown), options)).toBe(expected);
  });

  it('follow a record that loads late, except for what the member has changed', () => {
    const choices = choices_of(null);
    // Looks the row up anew at each call, because `rows` builds new objects when something
    // changes.
    const row = (label: string) => choices.rows().find((row) => row.label === label)!;
    choices.choose(row('Car Care Tips'), 'email', true);
    // Service alerts are already off without a record, yet this counts as the member's choice: the
    // record that arrives has them on and must not win.
    choices.choose(row('Service Alerts'), 'email', false);
    common.subscriber_data = mail_and_texts as SubscriberData;
    expect(on(choices)).toBe('specials_sms car_care_tips reward_alert reward_alert_sms');
  });

  it('keep what a new member turns off, unless they skip the step', () => {
    const choices = choices_of(mail_and_texts, { in_signup: true, datasyncsettings: shop });
    const row = (label: string) => choices.rows().find((row) => row.label === label)!;
    choices.choose(row('Car Care Tips'), 'email', false);
    // A new object with equal contents acts as a reloaded record. The choice made above has to
    // survive it, although the shop's default would turn the topic on.
    common.subscriber_data = { ...mail_and_texts } as SubscriberData;
    expect(on(choices)).not.toContain('car_care_tips');
    // Skipping adds the shop's default to the member's choice, so the topic that was turned off is
    // saved as on.
    expect(on(choices, { skipped: true })).toContain('car_care_tips');
  });

  it('allow texts only after the member has joined, and only for alerts that are also sent by e-mail', () => {
    const choices = choices_of(waits_for_join);
    // Collects the topics whose text checkbox could be ticked. Car care tips and the newsletter
    // have no field for texts.
    const texts = () => choices.rows().flatMap((row) => (row.text && row.text_editable ? [row.label] : []));
    expect([choices.has_texts(), texts()]).toEqual([false, []]);
    common.subscriber_data = mail_and_texts as SubscriberData;
    // Appointment reminders are missing from the list because they are off by e-mail in this
    // record.
    expect([choices.has_texts(), texts()]).toEqual([
      true,
      ['Specials', 'Promotions & Reward Alerts', 'Service Alerts'],
    ]);
    // Turning on the e-mail also turns on the text, and makes it editable.
    choices.choose(choices.rows()[5]!, 'email', true);
    expect(choices.rows()[5]).toMatchObject({ label: 'Appointment Reminders', text_editable: true, by_text: true });
  });
});
