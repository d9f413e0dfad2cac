import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';

import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { SessionService } from '../core/member/session';
import { AppSheet } from '../core/views/app-sheet';
import { EmptyState } from '../core/views/empty-state';
import { PlaceholderRows } from '../core/views/placeholder-rows';
import type { ServiceHours } from './actions';
import { PlaceChoice } from './place-choice';
import { DropOffRows } from './shared/drop-off-rows';
import { DropOffSelect } from './shared/drop-off-select';
import { ShopState } from './shop-state';

/** The hours of the shop or of one of its drop-off locations. */
@Component({
  selector: 'app-hours',
  imports: [AppSheet, DropOffRows, DropOffSelect, EmptyState, IonItem, IonLabel, IonList, PlaceholderRows, ShopState],
  templateUrl: './hours.dialog.html',
})
export class HoursPage implements OnInit {
  readonly selected_drop_off_location_id = input('');
  readonly service_hour_title = input('');
  /** Opened from the appointment request, which has chosen the location already. */
  readonly is_appt_page_case = input(false);

  private readonly api = inject(ApiService);
  protected readonly common = inject(CommonService);

  protected readonly place = new PlaceChoice<ServiceHours>((id) =>
    !id || id === 'own' ? this.get_servicehours_details() : this.get_drop_off_location_details(id),
  );
  protected reload(): Promise<unknown> {
    return this.place.choose(this.place.id());
  }
  protected readonly days = computed(() => this.place.shown()?.service_hours_data);
  protected readonly choosable = computed(() => this.common.has_drop_off_locations && !this.is_appt_page_case());

  constructor() {
    void inject(SessionService).get_logged_in_user_data();
  }

  ngOnInit(): void {
    if (!this.choosable()) void this.place.choose(this.selected_drop_off_location_id());
  }

  /** If hours are on screen already, a failed request only shows a notice. */
  private purpose(): 'save' | 'load' {
    return this.place.shown() ? 'save' : 'load';
  }

  private async get_servicehours_details(): Promise<ServiceHours | null> {
    const reply = await this.api.ask('get_servicehours_details', null, { purpose: this.purpose() });
    if (!reply.ok) return null;
    const { appData, shop_info } = this.common;
    const { shop_status, holiday_status, shop_n_holiday_status } = reply;
    this.common.appData = {
      ...appData,
      shop_info: {
        ...shop_info,
        shop_n_holiday_status: { shop_status, holiday_status, ...shop_n_holiday_status },
      },
    };
    return reply;
  }

  private async get_drop_off_location_details(drop_off_location_id: string): Promise<ServiceHours | null> {
    const { location_id } = this.common;
    const send = { location_id, drop_off_location_id };
    const reply = await this.api.ask('get_drop_off_location_details', send, { purpose: this.purpose() });
    return reply.drop_off_location_data ?? null;
  }
}
