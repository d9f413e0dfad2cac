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

/** What this device remembers for the member's next sign-in. */
export interface SignInChoices {
  is_remember_me: boolean;
  is_touch_id: boolean;
}

interface Session {
  token: string;
  subscriber_id: string;
}

/** The last member who signed in on this device: their name for the sign-in page, their session in the keychain. */
@Service()
export class RememberedUser {
  private readonly common = inject(CommonService);
  private readonly session = inject(SessionService);
  private readonly storage = inject(ApplicationStorageService);

  private readonly is_keychain_data_saved = signal(false);
  /** The keychain has a session for the store in use. */
  readonly can_use_keychain = computed(() => {
    const { location_id, previous_user_data } = this.common;
    return this.is_keychain_data_saved() && (previous_user_data?.location_id ?? location_id) === location_id;
  });
  /** Resolves once the app knows whether the device has biometry, and a session in its keychain. */
  readonly device_checked = this.ask_device();
  /** The member has chosen to sign in by face or finger, and the keychain has their session. */
  readonly uses_touch_id = computed(() => this.common.is_touch_id && this.is_keychain_data_saved());
  /** Resolves once `save_sign_in` has finished. */
  saved: Promise<unknown> = Promise.resolve();

  get touch_id_name(): string {
    return this.common.biometryType === 'face' ? 'Face ID' : 'Touch ID';
  }

  /** Call after every sign-in: saves what this member chose, and deletes what belongs to the previous one. */
  save_sign_in(session: Session, choices: SignInChoices): void {
    this.saved = this.apply_choices(session, choices);
  }

  private async apply_choices(session: Session, { is_remember_me, is_touch_id }: SignInChoices): Promise<void> {
    const { common } = this;
    common.is_remember_me = is_remember_me;
    if (!is_remember_me) this.forget_name();
    await this.device_checked;
    common.is_touch_id = is_remember_me && is_touch_id && common.is_touch_or_finger_available;
    this.save_choices();
    await (common.is_touch_id ? this.save_entry(session) : this.remove_saved_keychain_key());
  }

  /** From now on the sign-in page shows this member's name. */
  remember(): void {
    this.common.is_remember_me = true;
    this.session.remember_member();
    this.save_choices();
  }

  /** Turns the sign-in by face or finger on or off. Returns false, and changes nothing, if the keychain fails. */
  async set_touch_id(on: boolean): Promise<boolean> {
    const done = on ? await this.save_entry(this.common) : await this.remove_saved_keychain_key();
    if (!done) return false;
    this.common.is_touch_id = on;
    if (on) this.remember();
    else this.save_choices();
    return true;
  }

  /** Saves the session's new token for the sign-in by face or finger. Returns false if that fails. */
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

  /** Returns whether the keychain is empty now. */
  async remove_saved_keychain_key(): Promise<boolean> {
    this.is_keychain_data_saved.set(false);
    await remove_keychain_key_saved();
    const is_left = await check_keychain_key_saved();
    this.is_keychain_data_saved.set(is_left);
    return !is_left;
  }

  /** If the session can't be saved, deletes the old one too: it is stale. */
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
