/*
 * Lets the member narrow down a vehicle in steps and writes each choice, with the lists loaded for
 * it, straight into the draft from the parent. A new year or make clears what depended on it and
 * requests the next list, whose field appears once it has rows. A reply counts only if the draft
 * still has the choice it was requested for. A lost request leaves the choice and offers another
 * try, while a refusal or an empty list takes the choice back. `purpose` decides which requests,
 * years and notice are used.
 */
import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import info from '@phosphor-icons/core/regular/info.svg';

import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import type { VehicleType } from '../../core/drafts';
import { use_icons } from '../../core/look/icons';
import { rows_of } from '../../core/server/server-values';

/** For a profile, the vehicle-data service has the choices; for a request, the shop. */
const sources = {
  profile: {
    years: 'vehicle_year_list_array_new',
    notice: 'v_yearmake_disable_notice_msg_profile_page',
    makes: 'get_vehicle_make_list_by_carmd_api',
    models: 'get_vehicle_model_list_by_carmd_api',
    with_models: { from: 'vehicle_pages' },
  },
  request: {
    years: 'vehicle_year_list',
    notice: 'v_yearmake_disable_notice_msg_forms_page',
    makes: 'get_vehicle_make_list_new',
    models: 'get_vehicle_model_list_new',
    with_models: {},
  },
} as const;

/** Asks for the year, then for a make of that year, then for a model of that make. */
@Component({
  selector: 'vehicle-type-choice',
  imports: [IonButton, IonIcon, IonSelect, IonSelectOption, IonSpinner],
  template: `
    <ng-content />
    @for (choice of choices(); track choice.label) {
      <ion-select
        labelPlacement="stacked"
        interface="alert"
        [label]="choice.label"
        [placeholder]="'..select ' + choice.label.toLowerCase()"
        [interfaceOptions]="{ header: 'Select ' + choice.label }"
        [value]="choice.value"
        (ionChange)="choice.set($event.detail.value)"
      >
        @for (row of choice.rows; track row.value) {
          <ion-select-option [value]="row.value" [disabled]="!!row.is_disable">{{ row.display }}</ion-select-option>
        }
      </ion-select>
    }
    @if (lost_list(); as list) {
      <ion-button class="flush" fill="clear" (click)="list.load()"
        >The {{ list.name }} didn’t load. Try again</ion-button
      >
    } @else if (is_loading()) {
      <ion-spinner aria-label="Loading" />
    }
    @if (notice(); as notice) {
      <p class="remark">
        <ion-icon name="info" aria-hidden="true" /><span>{{ notice }}</span>
      </p>
    }
  `,
  host: { class: 'section form' },
})
export class VehicleTypeChoice implements OnInit {
  /** The draft that stores the choice. */
  readonly vehicle = input.required<VehicleType>();
  /**
   * A change affects later requests, the years and the notice, but not the lists already in the
   * draft.
   */
  readonly purpose = input.required<keyof typeof sources>();

  private readonly common = inject(CommonService);
  private readonly api = inject(ApiService);

  private readonly source = computed(() => sources[this.purpose()]);
  protected readonly notice = computed(() => this.common.shop_info[this.source().notice]);
  /**
   * The draft is changed in place, so its fields have to be signals underneath for this to be
   * computed again after a choice.
   */
  protected readonly choices = computed(() => {
    const vehicle = this.vehicle();
    const year = {
      label: 'Year',
      value: vehicle.year,
      rows: this.common.shop_info[this.source().years] || [],
      set: (value: string) => this.set_year(value),
    };
    const make = {
      label: 'Make',
      value: vehicle.make,
      rows: vehicle.vehicle_make_list_data,
      set: (value: string) => this.set_make(value),
    };
    const model = {
      label: 'Model',
      value: vehicle.model,
      rows: vehicle.vehicle_model_list_data,
      // Nothing depends on the model, so unlike the other two this only stores the value.
      set: (value: string) => void (vehicle.model = value),
    };
    // With year 2019 chosen and its makes still on their way, only Year is shown; Make joins once
    // its rows are there, then Model.
    return [year, ...(make.rows.length ? [make] : []), ...(model.rows.length ? [model] : [])];
  });
  /**
   * Derived from the draft instead of a flag: a choice whose list is empty is still waiting. A
   * lost request looks the same, which is why the template tests `lost_list` first. A refusal ends
   * the wait by clearing the choice.
   */
  protected readonly is_loading = computed(() => {
    const { year, make, vehicle_make_list_data, vehicle_model_list_data } = this.vehicle();
    return (year && !vehicle_make_list_data.length) || (make && !vehicle_model_list_data.length);
  });

  /** The list whose request got no reply. */
  protected readonly lost_list = signal<{ name: 'makes' | 'models'; load: () => Promise<void> } | null>(null);

  constructor() {
    use_icons({ info });
  }

  ngOnInit(): void {
    // The member may have left this step while a list was loading.
    const { year, make, vehicle_make_list_data, vehicle_model_list_data } = this.vehicle();
    // At most one list needs loading: a new year clears the make, so models can't be due before
    // the makes are there.
    if (year && !vehicle_make_list_data.length) void this.load_makes();
    else if (make && !vehicle_model_list_data.length) void this.load_models();
  }

  /**
   * When a refusal sets the year back to '', the field may emit '' in turn. The comparison stops
   * that; otherwise a request for an empty year would go out.
   */
  private async set_year(year: string): Promise<void> {
    const vehicle = this.vehicle();
    // The field also emits a value that the app has set.
    if (year === vehicle.year) return;
    // Everything below the year goes before the request starts, so a make or model of the old year
    // can't remain beside the new one.
    Object.assign(vehicle, { year, make: '', model: '', vehicle_make_list_data: [], vehicle_model_list_data: [] });
    await this.load_makes();
  }

  private async set_make(make: string): Promise<void> {
    const vehicle = this.vehicle();
    if (make === vehicle.make) return;
    // The year and its makes stay, as only the models depend on the make.
    Object.assign(vehicle, { make, model: '', vehicle_model_list_data: [] });
    await this.load_models();
  }

  private async load_makes(): Promise<void> {
    const vehicle = this.vehicle();
    // Copied before the request, to be compared with the draft's year when the reply comes.
    const { year: vehicle_year } = vehicle;
    // Takes away the offer to try again left by an earlier loss, whichever list it was for.
    this.lost_list.set(null);
    // `here` isn't checked afterwards, since the reply goes into the draft and not into the page.
    const reply = await this.api.ask(this.source().makes, { year_data: { vehicle_year } }, { outlives_page: true });
    // The member has chosen another year meanwhile.
    if (vehicle_year !== vehicle.year) return;
    // Lost keeps the year, so `load` can repeat the same request. An answer that is refused or has
    // no rows clears it, as there would be nothing to choose next.
    if (reply.status === 'lost') this.lost_list.set({ name: 'makes', load: () => this.load_makes() });
    else if (reply.ok && rows_of(reply.vehicle_make_list_data).length)
      vehicle.vehicle_make_list_data = reply.vehicle_make_list_data;
    else vehicle.year = '';
  }

  private async load_models(): Promise<void> {
    const vehicle = this.vehicle();
    // Both are needed to recognise a late reply: Honda of 2009 and Honda of 2019 share the make
    // but not the models.
    const { year: vehicle_year, make: vehicle_make } = vehicle;
    const { models, with_models } = this.source();
    // For a profile this gives, for example, vehicle_make 'Honda', vehicle_year '2019' and from
    // 'vehicle_pages'; for a request, just the first two.
    const vehicle_make_data = { vehicle_make, vehicle_year, ...with_models };
    this.lost_list.set(null);
    const reply = await this.api.ask(models, { vehicle_make_data }, { outlives_page: true });
    if (vehicle_make !== vehicle.make || vehicle_year !== vehicle.year) return;
    // The same outcomes as for the makes, but a refusal clears only the make, so the member can
    // choose another from the list that is still there.
    if (reply.status === 'lost') this.lost_list.set({ name: 'models', load: () => this.load_models() });
    else if (reply.ok && rows_of(reply.vehicle_model_list_data).length)
      vehicle.vehicle_model_list_data = reply.vehicle_model_list_data;
    else vehicle.make = '';
  }
}
