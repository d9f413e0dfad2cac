import { computed, inject, Service, signal } from '@angular/core';

import { ApplicationStorageService } from '../../core/application-storage';
import { CommonService } from '../../core/common';
import {
  biometry_type,
  check_keychain_key_saved,
  remove_keychain_key_saved,
  save_keychain_data,
} from '../../core/device/keychain';
import type { Numeric } from '../../core/records';

/** How a member wants to come back on this device. */
export interface SignInChoices {
  is_remember_me: boolean;
  is_touch_id: boolean;
}

/** Whoever signed in last on this device: their name on the sign-in page, and their entry in the keychain. */
@Service()
export class RememberedUser {
  private readonly common = inject(CommonService);
  private readonly storage = inject(ApplicationStorageService);

  private readonly is_keychain_data_saved = signal(false);
  /** The keychain holds a session, and it is one of the store in use. */
  readonly can_use_keychain = computed(() => {
    const { location_id, previous_user_data } = this.common;
    return this.is_keychain_data_saved() && (previous_user_data?.location_id ?? location_id) === location_id;
  });
  /** The device has been asked what it can do and what it keeps. */
  readonly known = this.ask_device();

  get touch_id_name(): string {
    return this.common.biometryType === 'face' ? 'Face ID' : 'Touch ID';
  }

  /** After every sign-in: keeps of this member what they chose, and nothing of whoever was here before. */
  async keep({ token, subscriber_id }: { token: string; subscriber_id: Numeric }, choices: SignInChoices) {
    const { common } = this;
    const { is_remember_me, is_touch_id } = choices;
    common.is_remember_me = is_remember_me;
    if (!is_remember_me) this.forget_name();
    await this.known;
    common.is_touch_id = is_remember_me && is_touch_id && common.is_touch_or_finger_available;
    this.save_choices();
    if (!common.is_touch_id) {
      await this.remove_saved_keychain_key();
      return;
    }
    await save_keychain_data({ auth_token: token, subscriber_id: String(subscriber_id) });
    this.is_keychain_data_saved.set(await check_keychain_key_saved());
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

  async remove_saved_keychain_key(): Promise<void> {
    this.is_keychain_data_saved.set(false);
    await remove_keychain_key_saved();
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
