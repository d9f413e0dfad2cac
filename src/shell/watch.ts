import { Location } from '@angular/common';
import { ApplicationRef, inject, Injector, onIdle, runInInjectionContext, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';

import { ApiService } from '../core/server/api';
import { ApplicationStorageService } from '../core/device/application-storage';
import { CommonService } from '../core/common';
import { invalidate_shown } from '../core/cache/cache';
import { ConstantService } from '../core/shop/constant';
import { on_resume, restart_app } from '../core/device/app';
import { network_type, on_network_change } from '../core/device/network';
import { on_changed_elsewhere } from '../core/device/store';
import { EventsService } from '../core/events';
import { inject_later } from '../core/inject-later';
import { SessionService } from '../core/member/session';
import { UiService } from '../core/popups/ui';
import { SecondTry } from './second-try';

/** Reacts to changes around the app: the network, its return from the background, a newer version. */
@Service()
export class Watch {
  private readonly api = inject(ApiService);
  private readonly app = inject(ApplicationRef);
  private readonly browser_address = inject(Location);
  private readonly chat = inject_later(async () => (await import('../core/member/chat')).ChatService);
  private readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);
  private readonly events = inject(EventsService);
  private readonly injector = inject(Injector);
  private readonly resumed = inject_later(async () => (await import('./resume')).Resume);
  private readonly router = inject(Router);
  private readonly second_try = inject(SecondTry);
  private readonly session = inject(SessionService);
  private readonly settlements = inject_later(async () => (await import('../payments/shared/settlements')).Settlements);
  private readonly storage = inject(ApplicationStorageService);
  private readonly ui = inject(UiService);

  private update_notice_shown = false;
  /** The customer was away for a while, and what the screen shows hasn't been reloaded since. */
  private is_outdated = false;

  listen(): void {
    this.common.is_internet_available = navigator.onLine;
    void on_network_change((connected) => this.network_changed(connected));
    void on_resume((was_long) => void this.resume(was_long));
    // Another tab has signed out, or signed another member in. The home page opens: the address may be that of the last
    // member's vehicle.
    on_changed_elsewhere('subscriber_id', (value) => {
      if (!this.common.signed_in || value === JSON.stringify(this.common.subscriber_id)) return;
      this.session.forget_in_memory();
      this.browser_address.replaceState('/');
      void restart_app();
    });
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => this.page_shown());
  }

  private network_changed(connected: boolean): void {
    const is_back = connected && !this.common.is_internet_available;
    this.common.is_internet_available = connected;
    // The start-up has failed: try again now that there is a connection.
    if (connected && this.common.current_page_name === 'AppIssuePage') void restart_app();
    // Not even the code of that page could load.
    else if (is_back && this.common.show_loading_text) void this.second_try.begin();
    else if (connected) {
      void this.settle_payments();
      if (this.is_outdated) void this.renew();
    }
  }

  /** Reloads the member's record and what is on screen. After a lost reply, the next connection or return tries again. */
  private async renew(): Promise<void> {
    this.is_outdated = false;
    const member = this.common.signed_in && this.session.get_logged_in_user_data();
    const [outcome, is_renewed] = await Promise.all([member, invalidate_shown()]);
    this.is_outdated ||= outcome === 'lost' || !is_renewed;
  }

  /** Finds out whether payments succeeded whose reply was lost, or during which the app was closed. */
  private async settle_payments(): Promise<void> {
    if (await this.storage.get('open_payments_key')) await (await this.settlements()).settle();
  }

  private async resume(was_long: boolean): Promise<void> {
    if (was_long) {
      this.common.page_shown_at = new Date();
      this.is_outdated = true;
    }
    if ((await network_type()) === 'none') return;
    this.network_changed(true);
    await (await this.resumed()).catch_up();
  }

  private async check_app_updates(): Promise<void> {
    const { current_plim_version } = this.constant;
    const reply = await this.api.ask('check_app_updates', { current_plim_version }, { purpose: 'background' });
    if (!reply.is_app_update_needed || this.update_notice_shown) return;
    this.update_notice_shown = true;
    this.events.publish('OPEN_MODEL:app_update', {
      is_app_optional_update: !!reply.is_app_optional_update,
      is_app_forcefully_update: !!reply.is_app_forcefully_update,
    });
  }

  private page_shown(): void {
    // Render the page before the next frame, which could otherwise show it without its texts and some of its buttons.
    queueMicrotask(() => this.app.tick());
    // A new page is at its top.
    document.body.classList.remove('fab-buttons-scroll-fade-in');
    document.body.classList.add('fab-buttons-scroll-fade-out');
    this.common.show_loading_text = this.common.current_page_name === 'LoadingPage';
    void this.ui.hideLoading();
    const may_ask = !this.common.just_started && !!this.constant.APP_DATA_API_URL;
    if (may_ask && !this.update_notice_shown) void this.check_app_updates();
    if (this.common.just_started) void this.settle_payments();
    void this.connect_chat();
  }

  /** The chat's code is large, so it loads only for members, after the page. */
  private async connect_chat(): Promise<void> {
    await this.session.refreshed;
    await runInInjectionContext(this.injector, () => onIdle({ timeout: 5000 }));
    const { is_internet_available, signed_in } = this.common;
    if (signed_in && is_internet_available) await (await this.chat()).initializeTwilioChat();
  }
}
