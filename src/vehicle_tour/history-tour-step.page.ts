/*
 * Shows one row that leads out of the tour to where a service record can be added by hand. The
 * frame gets the vehicle and the tour but no save function, since this step has nothing of its own
 * to store. The vehicle's record serves add_entry() only for its filter, so the step is told not
 * to need it.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';

import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import cars from '../theme/cars.css';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { TourStepFrame } from './shared/tour-step';
import { vehicle_tour } from './shared/vehicle-tour';

/** The last step: offers to add a service that was done elsewhere. */
@Component({
  selector: 'app-save-vehicle-profile-manual-history-tour-step',
  imports: [IonIcon, IonItem, IonLabel, IonList, TourStepFrame],
  template: `
    <tour-step [vehicle]="vehicle" [tour]="tour" [needs_record]="false">
      <div class="section">
        <h2 class="question">Track Your Service History</h2>
        <p class="small quiet">
          For the convenience of managing your service records try manually adding a service record of a time when you
          serviced this vehicle yourself or at another shop.
        </p>
        <ion-list>
          <ion-item button [detail]="false" (click)="add_entry()">
            <ion-icon name="plus-circle" aria-hidden="true" slot="start" />
            <ion-label><h2>Add Manual Entry</h2></ion-label>
          </ion-item>
        </ion-list>
      </div>
    </tour-step>
  `,
})
export class HistoryTourStepPage {
  readonly vehicle_profile_id = input.required<string>();

  private readonly pages = inject(Pages);

  protected readonly vehicle = member_vehicle(this.vehicle_profile_id, { stays: true });
  protected readonly tour = vehicle_tour(this.vehicle_profile_id);

  constructor() {
    use_styles(cars);
    use_icons({ 'plus-circle': plusCircle });
  }

  /**
   * The record is read at the moment of the tap. It may still be missing then, and `?.` turns that
   * into an undefined filter instead of an error.
   */
  protected add_entry(): Promise<boolean> {
    const vehicle_filter = this.vehicle.value()?.return_vehicle_filter;
    // With a filter, the entry page opens for this vehicle in manual mode. Without one, the page
    // couldn't be told which vehicle is meant, so the general history opens instead.
    return vehicle_filter
      ? this.pages.go('/add-manual-service', { vehicle_filter, mode: 'manual' })
      : this.pages.go('/history');
  }
}
