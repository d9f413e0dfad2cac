/*
 * Sends a voucher code together with the id of one vehicle. The id comes either from the list of
 * existing vehicles, through choose, or from the steps of adding a new one, through add, go_back
 * and go_on. Both paths end in activate, which fills the vehicle name and the earned stars.
 * VehicleAdding decides the order of the steps, while the step signal here holds the current one
 * and is undefined when none is in progress.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';

import { PromoCodes } from '../codes_clubs/shared/promo-codes';
import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { Pages } from '../core/pages/pages';
import { rows_of } from '../core/server/server-values';
import { closes } from '../core/popups/sheets';
import { use_styles } from '../core/look/styles';
import { stars } from '../core/text/text';
import { UiService } from '../core/popups/ui';
import { AppSheet } from '../core/views/app-sheet';
import { Run } from '../core/views/run.directive';
import cars from '../theme/cars.css';
import { AddVehicleView } from '../vehicles/shared/adding/add-vehicle-view';
import { add_vehicle_steps, AddVehicleStep } from '../vehicles/shared/adding/steps';
import { SavedVehicle, VehicleAdding } from '../vehicles/shared/adding/vehicle-adding';

/** Activates a code that is valid for one vehicle only: the member chooses one, or adds one. */
@Component({
  selector: 'app-vehicle-voucher-code-steps',
  imports: [AddVehicleView, AppSheet, IonButton, IonIcon, Run],
  templateUrl: './vehicle-voucher.dialog.html',
})
export class VehicleVoucherCodeStepsPage {
  readonly voucher_code = input.required<string>();
  readonly deal_title = input('');
  readonly affiliate_image_url = input('');
  readonly close = closes();

  protected readonly adding = inject(VehicleAdding);
  protected readonly events = inject(EventsService);
  protected readonly pages = inject(Pages);
  private readonly api = inject(ApiService);
  private readonly codes = inject(PromoCodes);
  private readonly common = inject(CommonService);
  private readonly ui = inject(UiService);

  /** The current step of adding a vehicle. */
  protected readonly step = signal<AddVehicleStep | undefined>(undefined);
  /**
   * Falls back to the words of the "record" step while no vehicle is being added.
   */
  protected readonly words = computed(() => add_vehicle_steps[this.step() ?? 'record']);
  /** The name of the vehicle, once the code is activated. */
  protected readonly vehicle = signal('');
  /** The stars earned by adding the vehicle. */
  protected readonly earned = signal('');

  constructor() {
    use_styles(cars);
  }

  protected async choose(): Promise<void> {
    const send = { data: { subscriber_id: this.common.subscriber_id } };
    const reply = await this.api.ask('get_active_vehicle_list_new', send, { overlay: true });
    if (!reply.ok || !reply.here) return;
    // The id is what gets sent with the code, so a row without one cannot be offered.
    const vehicles = rows_of(reply.vehicle_list_data).filter((row) => row.vehicle_profile_id);
    if (!vehicles.length) {
      this.ui.show_error("Sorry! You don't have added any vehicle profile, please add new vehicle.");
      return;
    }
    const vehicle_profile_id = await this.ui.choose(
      vehicles.map((row) => ({ text: [row.vehicle_display, row.trim].join('/'), value: row.vehicle_profile_id })),
      'Choose one of these existing vehicle profile',
    );
    // Without a choice nothing is sent, and the dialog stays as it was.
    if (vehicle_profile_id) await this.activate({ vehicle_profile_id });
  }

  protected add(): void {
    this.step.set(this.adding.start_over().step);
  }

  protected go_back(step: AddVehicleStep): void {
    this.step.set(this.adding.before(step));
  }

  /**
   * Needs a current step, so add must have run before. An empty result keeps the member on the
   * same step, a step moves on, an existing vehicle starts the adding over, and a saved one is
   * activated at once.
   */
  protected async go_on(): Promise<void> {
    const after = await this.adding.go_on(this.step()!);
    if (!after) return;
    if ('step' in after) this.step.set(after.step);
    else if ('existing' in after) this.add();
    else await this.activate(after.saved);
  }

  /**
   * A vehicle chosen from the list comes without a reward, so the earned stars are then cleared.
   */
  private async activate({ vehicle_profile_id, reward }: SavedVehicle): Promise<void> {
    const reply = await this.codes.send({ voucher_code: this.voucher_code(), vehicle_profile_id });
    // Leaves the step and the signals untouched, so the member can try again from the same place.
    if (!reply.ok) return;
    const { vehicle_profile_year, vehicle_profile_make, vehicle_profile_model, vehicle_profile_trim } = reply;
    const words = [vehicle_profile_year, vehicle_profile_make, vehicle_profile_model, vehicle_profile_trim];
    // Empty parts are dropped, so a year of 2015 and a trim of "LX" alone give "2015 LX". The
    // fallback keeps the name from being empty after an activation.
    this.vehicle.set(words.filter(Boolean).join(' ') || 'vehicle');
    if (!reply.here) this.ui.show_success(`Your coupons are now ready to use for your ${this.vehicle()}`);
    this.earned.set(reward?.is_reward_star_earned_case ? stars(reward.earned_star_count ?? '') : '');
    // Ends the adding only after the code was accepted.
    this.step.set(undefined);
  }
}
