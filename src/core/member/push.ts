import { inject, Service } from '@angular/core';

import { ApiService } from '../server/api';
import { ApplicationStorageService } from '../device/application-storage';
import { CommonService } from '../common';
import { DeviceSettings } from '../device/device-settings';
import { DeviceFacts } from '../device/facts';
import { device_type } from '../device/platform';
import { PushDevice } from '../device/push';
import { EventsService } from '../events';
import { RewardPopups } from './reward-popups';
import { SessionService } from './session';
import { UiService } from '../popups/ui';

/** Milliseconds after which a phone's registration has failed. */
const registration_timeout = 30_000;

const no_permission =
  'To enable push notifications for this app you must first allow notifications in your device settings. Then reopen this app and try again.';
const no_registration =
  "Sorry, failed to register app with our push notifications server.  Please try again later.  If this message continues,  delete the app and reinstall.  Don't worry no account data will be lost, simply sign back in to your account.";
const check_browser =
  "Push alerts now enabled.To make sure you don't miss an alert, check your browser's settings to ensure notifications are turned on too.";
const check_device =
  "Push alerts now enabled. To make sure you don't miss an alert, check your device's settings to ensure app notifications are turned on too.";
const now_disabled = 'Push alerts now disabled';

/** Push messages: the device's registration, and the member's switch for them. */
@Service()
export class PushService {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly device = inject(PushDevice);
  private readonly facts = inject(DeviceFacts);
  private readonly rewards = inject(RewardPopups);
  private readonly session = inject(SessionService);
  private readonly settings = inject(DeviceSettings);
  private readonly storage = inject(ApplicationStorageService);
  private readonly ui = inject(UiService);

  constructor() {
    inject(EventsService).subscribe('session_ended', () => void this.device.clear());
  }

  /** Call it once in a run, on phones. */
  start(): void {
    void this.getPushwooshTags();
    // An iPhone asks for the permission when it registers, so it only registers when the member wants messages.
    if (device_type === 'android') void this.register();
  }

  /** Gets the device's push token, however late it comes. */
  async register(): Promise<string | null> {
    const push_token = await this.device.register();
    this.common.push_token = push_token ?? '';
    this.storage.save('PUSHWOOSH_TOKEN_KEY', push_token);
    return push_token;
  }

  /**
   * Turns push messages on or off, and tells the member the result. Returns whether the choice is saved and the member
   * stays on the page. They may go to the phone's settings or to a reward instead.
   *
   * If the phone doesn't allow messages, the choice is saved as off. With `may_decide_later`, a member who goes to the
   * settings to allow them can choose again afterwards: nothing is saved, and the result is null.
   */
  async set(on: boolean, { may_decide_later = false } = {}): Promise<boolean | null> {
    this.common.isPushEnabled = on;
    const registers = on && !this.common.push_token && (await this.device.allowed()) !== null;
    const failed = registers && !(await this.register_in_time());
    // An iPhone asks for the permission when it registers, so the answer is read after that.
    const allowed = await this.device.allowed();
    if (allowed === false) return this.ask_for_permission(may_decide_later);
    if (failed) {
      this.ui.show_error(no_registration);
      return !!(await this.save(false))?.here;
    }
    const reply = await this.save(on);
    if (!reply) {
      this.common.isPushEnabled = !on;
      return false;
    }
    if (reply.is_reward_star_earned_case) {
      return this.rewards.open_reward_earn_success_popup({ ...reply, message: check_device });
    }
    if (!this.common.isPushEnabled) this.ui.show_error(now_disabled);
    else if (reply.here) return this.offer_settings();
    else this.ui.show_success(device_type === 'browser' ? check_browser : check_device);
    return reply.here;
  }

  /**
   * Call it when the phone's settings may have changed: registers the phone if it allows messages, or else turns the
   * member's switch off.
   */
  async follow_device({ quiet = false } = {}): Promise<void> {
    void this.getPushwooshTags();
    const allowed = await this.device.allowed();
    if (allowed && !this.common.push_token) await this.register();
    else if (allowed === false && this.common.signed_in && this.common.isPushEnabled) {
      if ((await this.save(false)) && !quiet) this.ui.show_error(now_disabled);
    }
  }

  /** The same for the profile, which also registers a phone that hasn't asked for the permission yet. */
  async follow_or_register(): Promise<void> {
    const { common } = this;
    const { page_number } = common;
    if (common.push_token || (await this.device.allowed()) === null) return this.follow_device({ quiet: true });
    void this.getPushwooshTags();
    const on = !!(await this.register());
    if (page_number === common.page_number && on !== common.isPushEnabled) await this.save(on);
  }

  private async ask_for_permission(may_decide_later: boolean): Promise<boolean | null> {
    this.common.isPushEnabled = false;
    const to_settings = await this.ui.confirm({ lines: [no_permission], stay: true }, 'Update Device Settings');
    if (to_settings === undefined) return false;
    const decides_later = to_settings && may_decide_later;
    const saved = decides_later ? null : await this.save(false);
    if (!to_settings) return !!saved?.here;
    await this.settings.openDeviceSetting();
    return decides_later ? null : false;
  }

  private async register_in_time(): Promise<string | null> {
    void this.ui.showLoading();
    const timeout = new Promise<null>((resolve) => setTimeout(() => resolve(null), registration_timeout));
    const push_token = await Promise.race([this.register(), timeout]);
    void this.ui.hideLoading();
    return push_token;
  }

  /** Returns null when the server hasn't saved the choice. */
  private async save(on: boolean) {
    const { api, common } = this;
    const { token, subscriber_id, push_token } = common;
    common.isPushEnabled = on;
    const push_data = { token, subscriber_id, push_value: on ? ('1' as const) : ('0' as const) };
    const reply = await api.ask(
      'save_push_notification_value',
      { push_data: api.addDeviceIdOsType(push_data, push_token || null) },
      { overlay: true },
    );
    // The member's record says which choice the server has saved.
    if (reply.status === 'lost') void this.session.get_logged_in_user_data();
    if (!reply.ok) return null;
    common.isPushEnabled = reply.push_value === '1';
    this.storage.save('IS_PUSH_ENABLED_KEY', common.isPushEnabled);
    this.session.adopt_token(reply.token, reply.subscriber_id);
    void this.session.get_logged_in_user_data();
    return reply;
  }

  private async offer_settings(): Promise<boolean> {
    const { page_number } = this.common;
    const yes =
      device_type === 'browser'
        ? await this.ui.confirm(check_browser, 'Learn How To Check Settings', 'Not Now')
        : await this.ui.confirm(check_device, 'View Device Settings', 'Not Now');
    if (yes) await this.settings.openDeviceSetting();
    return page_number === this.common.page_number;
  }

  private async getPushwooshTags(): Promise<void> {
    const tags = await this.device.tags();
    if (!tags) return;
    this.facts.notifications.set({
      time_sensitive_notifications: tags['Time Sensitive Notifications'] === '1',
      scheduled_summary: tags['Scheduled Summary'] === '1',
    });
  }
}
