import { computed, Signal } from '@angular/core';

import type { CommonService } from '../core/common';
import { entries } from '../core/cache/entries';
import type { ShopInfo } from '../core/server/records';
import type { PreferenceData } from './actions';

/** The fields of the member's record, each with the shop's setting that is its default for new members. */
const shop_choices = {
  specials: 'subsc_signup_special_email',
  specials_sms: 'subsc_signup_special_sms',
  car_care_tips: 'subsc_signup_carcaretips_email',
  enewsletter: 'subsc_signup_enewsletter_email',
  reward_alert: 'subsc_signup_reward_email',
  reward_alert_sms: 'subsc_signup_reward_sms',
  service_alert: 'subsc_signup_service_email',
  service_alert_sms: 'subsc_signup_service_sms',
  appt_reminders: 'subsc_signup_appt_email',
  appt_reminders_sms: 'subsc_signup_appt_sms',
} satisfies Record<string, keyof NonNullable<ShopInfo['datasyncsettings']>>;
type Field = keyof typeof shop_choices;

const for_each_field = (on: (field: Field) => boolean) =>
  Object.fromEntries(Object.keys(shop_choices).map((field) => [field, on(field as Field)])) as Record<Field, boolean>;

/** A topic that the shop writes about, with its field for each channel. */
interface Topic {
  label: string;
  email: Field;
  text?: Field;
}

const specials: Topic = { label: 'Specials', email: 'specials', text: 'specials_sms' };
const topics: readonly Topic[] = [
  specials,
  { label: 'Car Care Tips', email: 'car_care_tips' },
  { label: 'eNewsletter', email: 'enewsletter' },
  { label: 'Promotions & Reward Alerts', email: 'reward_alert', text: 'reward_alert_sms' },
  { label: 'Service Alerts', email: 'service_alert', text: 'service_alert_sms' },
  { label: 'Appointment Reminders', email: 'appt_reminders', text: 'appt_reminders_sms' },
];

export interface PreferenceRow extends Topic {
  by_email: boolean;
  /** Specials are always sent by e-mail. */
  email_editable: boolean;
  by_text: boolean;
  text_editable: boolean;
}

export interface Preferences {
  /** The member can get texts. */
  readonly has_texts: Signal<boolean>;
  readonly rows: Signal<PreferenceRow[]>;
  choose(topic: Topic, channel: 'email' | 'text', on: boolean): void;
  /** The choices in the server's form. A member who skips the step gets the shop's defaults too. */
  to_save(options?: { skipped?: boolean }): PreferenceData;
}

/**
 * Each choice follows the member's record until the member changes it here. In the sign-up the shop's defaults are on
 * too, and texts are offered only for alerts that the shop has on by default.
 */
export function preferences(
  common: Pick<CommonService, 'customer_id' | 'shop_info' | 'subscriber_data'>,
  in_signup: boolean,
): Preferences {
  const on_record = (field: Field) => ['1', 'email'].includes(common.subscriber_data?.[field] ?? '');
  const of_shop = (field: Field) => common.shop_info.datasyncsettings?.[shop_choices[field]] === '1';
  const chosen = entries(
    for_each_field(() => false),
    () => for_each_field((field) => on_record(field) || (in_signup && of_shop(field))),
  );

  const has_texts = computed(() => {
    const { customer_id, subscriber_data: member } = common;
    const { cell_phone, cell_phone_status, verify_cell_phone } = member ?? {};
    return (!!cell_phone && cell_phone_status !== 'PENDING') || !!verify_cell_phone || !!customer_id;
  });
  const text_editable = (topic: Topic): boolean => {
    if (topic === specials) return has_texts() || in_signup;
    return has_texts() && chosen[topic.email] && (!in_signup || of_shop(topic.email));
  };
  const rows = computed(() =>
    topics.map((topic) => ({
      ...topic,
      by_email: chosen[topic.email],
      email_editable: topic !== specials,
      by_text: !!topic.text && text_editable(topic) && chosen[topic.text],
      text_editable: text_editable(topic),
    })),
  );

  return {
    has_texts,
    rows,
    /** Turning a topic on or off by e-mail does the same for its texts, which the member can then change alone. */
    choose({ email, text }, channel, on) {
      if (channel === 'email') chosen[email] = on;
      if (text) chosen[text] = on;
    },
    to_save({ skipped = false } = {}) {
      const on = for_each_field((field) => {
        const row = rows().find(({ email, text }) => email === field || text === field)!;
        if (row.email === field) return row.by_email || (skipped && of_shop(field));
        // The shop's defaults apply to what the member can't see.
        return row.by_text || ((skipped || !has_texts()) && of_shop(field));
      });
      const flag = (field: Field) => (on[field] ? '1' : '0');
      const by_email = (field: Field) => (on[field] ? 'email' : '');
      return {
        specials: '1',
        specials_sms: flag('specials_sms'),
        car_care_tips: by_email('car_care_tips'),
        enewsletter: by_email('enewsletter'),
        reward_alert: by_email('reward_alert'),
        reward_alert_sms: flag('reward_alert_sms'),
        service_alert: by_email('service_alert'),
        service_alert_sms: flag('service_alert_sms'),
        appt_reminders_email: flag('appt_reminders'),
        appt_reminders_sms: flag('appt_reminders_sms'),
      };
    },
  };
}
