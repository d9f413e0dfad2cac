import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';

import { CommonService } from '../core/common';
import { use_styles } from '../core/styles';
import cars from '../theme/cars.css';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { VehicleLinks } from '../vehicles/shared/vehicle-links';
import { TourStepFrame } from './shared/tour-step';
import { VehicleTourStep, vehicle_tour } from './shared/vehicle-tour';

/** Links the vehicle to one of the shop's records on file. */
@Component({
  selector: 'app-connect-vprofile-to-vehicle-on-file-tour-step',
  imports: [IonItem, IonList, IonRadio, IonRadioGroup, TourStepFrame],
  template: `
    <tour-step [vehicle]="vehicle" [tour]="tour" [next_step]="next_step()" [save]="connect" [ready]="!!chosen()">
      <div class="section">
        <h1 class="question">Connect Profile To Vehicle On File</h1>
        @if (records().length) {
          <h2 class="list-head" id="on-file">CHOOSE ONE OF THESE VEHICLES ON FILE</h2>
          <ion-radio-group
            aria-labelledby="on-file"
            [value]="chosen()"
            (ionChange)="chosen.set($any($event).detail.value)"
          >
            <ion-list role="none">
              @for (record of records(); track record.lVehicleExtID) {
                <ion-item>
                  <ion-radio labelPlacement="end" justify="start" [value]="record.lVehicleExtID">
                    <span class="card-title">{{ record.ymm }}</span>
                  </ion-radio>
                </ion-item>
              }
            </ion-list>
          </ion-radio-group>
        }
      </div>
    </tour-step>
  `,
})
export class ConnectTourStepPage implements OnInit {
  readonly vehicle_profile_id = input.required<string>();
  readonly next_step = input.required<VehicleTourStep>();

  private readonly common = inject(CommonService);
  private readonly links = inject(VehicleLinks);

  protected readonly vehicle = member_vehicle(this.vehicle_profile_id, { stays: true });
  protected readonly tour = vehicle_tour(this.vehicle_profile_id);
  protected readonly records = computed(() => this.tour.record()?.customer_notconnceted_vehicle_list || []);
  protected readonly chosen = signal('');

  constructor() {
    use_styles(cars);
  }

  ngOnInit(): void {
    // The shop's records don't come to the app.
    if (this.common.shop_info.billing_package_datasync_status === '0') void this.tour.move(this.next_step());
  }

  protected readonly connect = async (): Promise<void> => {
    const page = { reload: () => this.vehicle.reload(), silent: true };
    const goes_on = await this.links.link(this.chosen(), this.vehicle_profile_id(), page);
    if (goes_on) await this.tour.move(this.next_step());
  };
}
