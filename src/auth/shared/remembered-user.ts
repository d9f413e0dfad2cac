import { computed, inject, Service, signal } from '@angular/core';

import { ApplicationStorageService } from '../../core/device/application-storage';
import { CommonService } from '../../core/common';
import {
  biometry_type,
  check_keychain_key_saved,
  remove_keychain_key_saved,
  save_keychain_data,
} from '../../core/device/keychain';
import { SessionService } from '../../core/member/session';

/** How a member wants to come back on this device. */
export interface SignInChoices {
  is_remember_me: boolean;
  is_touch_id: boolean;
}

interface Session {
  token: string;
  subscriber_id: string;
}

/** Whoever signed in last on this device: their name on the sign-in page, and their entry in the keychain. */
@Service()
export class RememberedUser {
  private readonly common = inject(CommonService);
  private readonly session = inject(SessionService);
  private readonly storage = inject(ApplicationStorageService);

  private readonly is_keychain_data_saved = signal(false);
  /** The keychain holds a session, and it is one of the store in use. */
  readonly can_use_keychain = computed(() => {
    const { location_id, previous_user_data } = this.common;
    return this.is_keychain_data_saved() && (previous_user_data?.location_id ?? location_id) === location_id;
  });
  /** The device has been asked what it can do and what it keeps. */
  readonly known = this.ask_device();
  /** The member signs in by face or finger here, and the keychain has what that takes. */
  readonly uses_touch_id = computed(() => this.common.is_touch_id && this.is_keychain_data_saved());
  /** What a sign-in has left to keep is kept. */
  kept: Promise<unknown> = Promise.resolve();

  get touch_id_name(): string {
    return this.common.biometryType === 'face' ? 'Face ID' : 'Touch ID';
  }

  /** After every sign-in: keeps of this member what they chose, and nothing of whoever was here before. */
  keep(session: Session, choices: SignInChoices): void {
    this.kept = this.take_over(session, choices);
  }

  private async take_over(session: Session, { is_remember_me, is_touch_id }: SignInChoices): Promise<void> {
    const { common } = this;
    common.is_remember_me = is_remember_me;
    if (!is_remember_me) this.forget_name();
    await this.known;
    common.is_touch_id = is_remember_me && is_touch_id && common.is_touch_or_finger_available;
    this.save_choices();
    await (common.is_touch_id ? this.save_entry(session) : this.remove_saved_keychain_key());
  }

  /** The sign-in page knows the member of this session from now on. */
  remember(): void {
    this.common.is_remember_me = true;
    this.session.remember_member();
    this.save_choices();
  }

  /**
   * Turns the sign-in by face or finger on for the member of this session, or off. Returns whether the keychain has done
   * its part; without that the switch stays off, or on.
   */
  async set_touch_id(on: boolean): Promise<boolean> {
    const done = on ? await this.save_entry(this.common) : await this.remove_saved_keychain_key();
    if (!done) return false;
    this.common.is_touch_id = on;
    if (on) this.remember();
    else this.save_choices();
    return true;
  }

  /** The session has another token. Returns whether the sign-in by face or finger, where it is in use, works with that. */
  async renew(): Promise<boolean> {
    return !this.uses_touch_id() || this.save_entry(this.common);
  }

  save_choices(): void {
    this.storage.save('is_remember_me_key', this.common.is_remember_me ? '1' : '0');
    this.storage.save('is_touch_id_key', this.common.is_touch_id ? '1' : '0');
  }

  async remove_previous_saved_user_data(): Promise<void> {
    this.common.is_remember_me = false;
    this.common.is_touch_id = false;
    this.save_choices();
    this.forget_name();
    await this.remove_saved_keychain_key();
  }

  /** Returns whether nothing is left there. */
  async remove_saved_keychain_key(): Promise<boolean> {
    this.is_keychain_data_saved.set(false);
    await remove_keychain_key_saved();
    const is_left = await check_keychain_key_saved();
    this.is_keychain_data_saved.set(is_left);
    return !is_left;
  }

  /** An entry that couldn't be replaced is no good any longer. */
  private async save_entry({ token, subscriber_id }: Session): Promise<boolean> {
    const saved = await save_keychain_data({ auth_token: token, subscriber_id });
    if (saved) this.is_keychain_data_saved.set(true);
    else {
      this.common.is_touch_id = false;
      this.save_choices();
      await this.remove_saved_keychain_key();
    }
    return saved;
  }

  private forget_name(): void {
    this.common.previous_user_data = null;
    this.storage.save('previous_user_key', null);
  }

  private async ask_device(): Promise<void> {
    const [biometry, saved] = await Promise.all([biometry_type(), check_keychain_key_saved()]);
    this.common.biometryType = biometry;
    this.is_keychain_data_saved.set(saved);
  }
}
