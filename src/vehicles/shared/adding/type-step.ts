/*
 * Shows up to three selects that depend on each other, all fed from the draft. A choice clears
 * everything that hangs on it and requests the next list, and the arrival of that list makes the
 * next select appear. A reply counts only while the choice it was requested for still stands. If
 * it fails or brings no rows, that choice is emptied so that the member can choose again.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import info from '@phosphor-icons/core/regular/info.svg';

import { ApiService } from '../../../core/api';
import { CommonService } from '../../../core/common';
import { use_icons } from '../../../core/icons';

/** Asks for the year, then for a make of that year, then for a model of that make. */
@Component({
  selector: 'type-step',
  imports: [IonIcon, IonSelect, IonSelectOption, IonSpinner],
  template: `
    <div class="section form">
      @for (choice of choices(); track choice.label) {
        <ion-select
          labelPlacement="stacked"
          interface="alert"
          [label]="choice.label"
          [placeholder]="'..select ' + choice.label.toLowerCase()"
          [interfaceOptions]="{ header: 'Select ' + choice.label }"
          [value]="choice.value"
          (ionChange)="choice.take($event.detail.value)"
        >
          @for (row of choice.rows; track row.value) {
            <ion-select-option [value]="row.value" [disabled]="!!row.is_disable">{{ row.display }}</ion-select-option>
          }
        </ion-select>
      }
      @if (loads()) {
        <ion-spinner aria-label="Loading" />
      }
      @if (common.shop_info.v_yearmake_disable_notice_msg_profile_page; as notice) {
        <p class="remark">
          <ion-icon name="info" aria-hidden="true" /><span>{{ notice }}</span>
        </p>
      }
    </div>
  `,
})
export class TypeStep {
  protected readonly common = inject(CommonService);
  private readonly api = inject(ApiService);

  private get draft() {
    return this.common.add_vehicle_data;
  }

  protected readonly choices = computed(() => {
    const { draft } = this;
    const year = {
      label: 'Year',
      value: draft.year_step2b,
      rows: this.common.shop_info.vehicle_year_list_array_new ?? [],
      take: (value: string) => this.take_year(value),
    };
    const make = {
      label: 'Make',
      value: draft.make_step2b,
      rows: draft.vehicle_make_list_data,
      take: (value: string) => this.take_make(value),
    };
    const model = {
      label: 'Model',
      value: draft.model_step2b,
      rows: draft.vehicle_model_list_data,
      // The last choice has nothing to load. `void` drops the result of the assignment.
      take: (value: string) => void (draft.model_step2b = value),
    };
    // The year is always there, the others only once they have rows: with 2020 chosen and its
    // makes loaded, this gives the year and the make. The template tracks them by label, so a
    // select stays in place when these objects are built anew.
    return [year, ...(make.rows.length ? [make] : []), ...(model.rows.length ? [model] : [])];
  });
  /**
   * No separate flag is kept: a choice without a list for the next one means that a request is
   * under way. This holds because the methods below empty the choice when a request fails, which
   * also ends the spinner.
   */
  protected readonly loads = computed(() => {
    const { year_step2b, make_step2b, vehicle_make_list_data, vehicle_model_list_data } = this.draft;
    return (year_step2b && !vehicle_make_list_data.length) || (make_step2b && !vehicle_model_list_data.length);
  });

  constructor() {
    use_icons({ info });
  }

  private async take_year(vehicle_year: string): Promise<void> {
    const { draft } = this;
    // The field also tells of a value that it was given.
    if (vehicle_year === draft.year_step2b) return;
    // The new year has to be in the draft before the request, since the check after it compares
    // against the draft. Clearing the lists now keeps the makes of the former year from being
    // chosen during the wait.
    Object.assign(draft, { year_step2b: vehicle_year, make_step2b: '', model_step2b: '' });
    Object.assign(draft, { vehicle_make_list_data: [], vehicle_model_list_data: [] });
    const reply = await this.api.ask('get_vehicle_make_list_by_carmd_api', { year_data: { vehicle_year } });
    // Another year has been chosen meanwhile.
    if (vehicle_year !== draft.year_step2b) return;
    // Emptying the year also lets the member choose the same one again, which the check at the top
    // would otherwise ignore.
    if (reply.ok && reply.vehicle_make_list_data.length) draft.vehicle_make_list_data = reply.vehicle_make_list_data;
    else draft.year_step2b = '';
  }

  private async take_make(vehicle_make: string): Promise<void> {
    const { draft } = this;
    if (vehicle_make === draft.make_step2b) return;
    Object.assign(draft, { make_step2b: vehicle_make, model_step2b: '', vehicle_model_list_data: [] });
    // The make alone can't tell whether a reply is still wanted. If the member picks Honda for
    // 2019, then 2020 and Honda again, the make matches but the first reply has the models of
    // 2019.
    const vehicle_year = draft.year_step2b;
    const reply = await this.api.ask('get_vehicle_model_list_by_carmd_api', {
      vehicle_make_data: { vehicle_make, from: 'vehicle_pages', vehicle_year },
    });
    if (vehicle_make !== draft.make_step2b || vehicle_year !== draft.year_step2b) return;
    if (reply.ok && reply.vehicle_model_list_data.length) draft.vehicle_model_list_data = reply.vehicle_model_list_data;
    else draft.make_step2b = '';
  }
}
