import { inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';

import { ApiService } from '../core/api';
import { CommonService } from '../core/common';
import { ConstantService } from '../core/constant';
import { on_resume, restart_app } from '../core/device/app';
import { network_type, on_network_change } from '../core/device/network';
import { ask_position, position_usable } from '../core/device/position';
import { EventsService } from '../core/events';
import { UiService } from '../core/ui';
import { LocationChoice } from './locations';

/** Reacts to what happens around the app: the network, the app's return to the front, a newer version, night and day. */
@Service()
export class Watch {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);
  private readonly events = inject(EventsService);
  private readonly locations = inject(LocationChoice);
  private readonly router = inject(Router);
  private readonly ui = inject(UiService);

  private update_notice_shown = false;

  listen(): void {
    this.follow_dark_mode();
    this.common.is_internet_available = navigator.onLine;
    void on_network_change((connected) => this.network_changed(connected));
    void on_resume(() => void this.resume());
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => this.page_shown());
  }

  private follow_dark_mode(): void {
    const dark = matchMedia('(prefers-color-scheme: dark)');
    const follow = () => document.body.classList.toggle('dark', dark.matches);
    dark.addEventListener('change', follow);
    follow();
  }

  private network_changed(connected: boolean): void {
    this.common.is_internet_available = connected;
    // What the start couldn't do, a new start can.
    if (connected && this.common.current_page_name === 'AppIssuePage') void restart_app();
  }

  /** The app came back to the front: what the shop changed meanwhile is loaded, without a word when that fails. */
  private async resume(): Promise<void> {
    const [usable, network] = await Promise.all([position_usable(), network_type()]);
    this.common.is_location_available = usable;
    if (network === 'none') return;
    this.network_changed(true);
    if (this.common.image_capture_success) this.common.image_capture_success = false;
    else if (!this.constant.APP_DATA_API_URL) await this.locations.locate();
    else this.events.publish('Refresh:get_main_api_data');
  }

  /** Where the phone is matters only to the shop's service; asking for it is what asks for the permission. */
  async check_in_user(): Promise<void> {
    if (await position_usable()) this.common.is_location_available = await ask_position();
  }

  private async check_app_updates(): Promise<void> {
    const { current_plim_version } = this.constant;
    const reply = await this.api.ask('check_app_updates', { current_plim_version }, { silent: true, keep: true });
    if (!reply.is_app_update_needed || this.update_notice_shown) return;
    this.update_notice_shown = true;
    this.common.is_app_optional_update = !!reply.is_app_optional_update;
    this.common.is_app_forcefully_update = !!reply.is_app_forcefully_update;
    this.events.publish('OPEN_MODEL:app_update');
  }

  private page_shown(): void {
    this.common.show_loading_text = this.common.current_page_name === 'LoadingPage';
    void this.ui.hideLoading();
    const may_ask = !this.common.just_started && !!this.constant.APP_DATA_API_URL;
    if (may_ask && !this.update_notice_shown) void this.check_app_updates();
  }
}
