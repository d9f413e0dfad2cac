/*
 * Lets the member pick one of the shop's vehicle records and connects the profile to it. The
 * choices come from the tour's record, the pick is kept in `chosen`, and the frame's save runs
 * connect(), which moves the tour on only after success.
 */
import { Component, computed, inject, input, OnInit, signal } from '@angular/core';

import { CommonService } from '../core/common';
import { use_styles } from '../core/look/styles';
import cars from '../theme/cars.css';
import { is_connected, member_vehicle } from '../vehicles/shared/member-vehicle';
import { OneOf } from '../vehicles/shared/one-of';
import { VehicleConnections } from '../vehicles/shared/vehicle-connections';
import { TourStepFrame } from './shared/tour-step';
import { vehicle_tour } from './shared/vehicle-tour';

/** Connects the vehicle to one of the shop's records on file. */
@Component({
  selector: 'app-connect-vprofile-to-vehicle-on-file-tour-step',
  imports: [OneOf, TourStepFrame],
  template: `
    <tour-step [vehicle]="vehicle" [tour]="tour" [save]="connect" [ready]="!!chosen()">
      <one-of head="CHOOSE ONE OF THESE VEHICLES ON FILE" [choices]="records()" [(chosen)]="chosen">
        <h2 class="question">Connect Profile To Vehicle On File</h2>
      </one-of>
    </tour-step>
  `,
})
export class ConnectTourStepPage implements OnInit {
  readonly vehicle_profile_id = input.required<string>();

  private readonly common = inject(CommonService);
  private readonly connections = inject(VehicleConnections);

  protected readonly vehicle = member_vehicle(this.vehicle_profile_id, { stays: true });
  protected readonly tour = vehicle_tour(this.vehicle_profile_id);
  /**
   * The list can be missing or '' and the tour's record may not have come yet. All of these give
   * an empty list of choices. The `value` of a choice is the id that connect() sends, and `text`
   * is what the member reads.
   */
  protected readonly records = computed(() =>
    (this.tour.record()?.customer_notconnceted_vehicle_list || []).map(({ lVehicleExtID: value, ymm: text }) => ({
      value,
      text,
    })),
  );
  /**
   * Empty means that nothing is chosen, which keeps the frame's [ready] false.
   */
  protected readonly chosen = signal('');

  constructor() {
    use_styles(cars);
  }

  ngOnInit(): void {
    // The shop's records aren't synchronised with the app.
    if (this.common.shop_info.billing_package_datasync_status === '0') void this.tour.move_on();
  }

  /**
   * An arrow function, because the template hands it to the frame, which calls it without this
   * page in front.
   */
  protected readonly connect = async (): Promise<void> => {
    const id = this.vehicle_profile_id();
    // An earlier try may have connected it, although its reply was lost.
    const is_done = is_connected(id) || (await this.connections.connect(this.chosen(), id, { silent: true }));
    // If the connection fails, the tour stays at this step and the choice is kept.
    if (is_done) await this.tour.move_on();
  };
}
