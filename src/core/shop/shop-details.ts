import { inject, Service } from '@angular/core';

import { ApiReply, ApiService } from '../server/api';
import { ApplicationStorageService } from '../device/application-storage';
import { CommonService } from '../common';
import { ConstantService } from './constant';
import { device_type } from '../device/platform';
import type { AppData } from '../server/records';
import { decode_form } from '../text/text';

type ShopLoad = 'open' | 'not_connected' | 'lost';

/** The shop: its location in use, its settings and its styles. */
@Service()
export class ShopService {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);
  private readonly storage = inject(ApplicationStorageService);

  /** Restores the shop's details that the device has stored. */
  async restore(): Promise<void> {
    const [location_id, locations, details] = await Promise.all([
      this.storage.get('LOCATION_ID_KEY'),
      this.storage.get('location_list_key'),
      this.storage.get('APP_DATA_KEY'),
    ]);
    this.common.location_list_data_array = locations ?? [];
    if (location_id) this.use_location(String(location_id));
    if (details) this.show(details);
  }

  use_location(id: string): void {
    this.constant.choose_location(id);
    this.common.location_id = id;
  }

  /** Each store has details of its own. */
  forget(): void {
    this.common.location_id = '';
    this.storage.save('LOCATION_ID_KEY', null);
    this.storage.save('APP_DATA_KEY', null);
    this.show(null);
  }

  /**
   * Loads the shop's details and shows them. If that fails, the stored ones stay. Without any, the screen may still
   * show another store's details, so they go.
   */
  async load(limit?: number): Promise<ShopLoad> {
    const { location_id } = this.common;
    const reply: ApiReply<AppData> = await this.api.ask('shopdetails', null, {
      purpose: 'background',
      ...(limit && { limit }),
    });
    if (location_id !== this.common.location_id) return 'lost';
    if (!reply.ok) {
      if (!this.storage.loaded('APP_DATA_KEY')) this.show(null);
      return 'lost';
    }
    const { shop_info, css_info, print_css } = reply;
    const details = { shop_info, css_info, print_css };
    this.storage.save('APP_DATA_KEY', details);
    this.show(details);
    return this.is_open ? 'open' : 'not_connected';
  }

  /** Whether the shop's app is live on this platform. For a browser both apps have to be. */
  get is_open(): boolean {
    const { android_app_status, iphone_app_status } = this.common.shop_info;
    const needed = {
      android: [android_app_status],
      ios: [iphone_app_status],
      browser: [android_app_status, iphone_app_status],
    };
    return needed[device_type].every((status) => status === 'connected');
  }

  private show(details: AppData | null): void {
    this.common.appData = details;
    apply_styles(decode_form(details?.css_info ?? ''));
  }
}

/** The shop's own styles, in one style element that is always replaced as a whole. */
function apply_styles(css: string): void {
  const style = document.getElementById('custom_style') ?? document.createElement('style');
  style.id = 'custom_style';
  style.textContent = css;
  document.head.append(style);
}
