/*
 * Shows one row that hands over to `VehicleNavigation` to add a vehicle, inside the frame that the
 * step pages share. The page itself saves nothing and doesn't know which step comes next: the
 * frame gets that from the step context, which depends on the address under which the page was
 * opened.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';

import { use_icons } from '../core/look/icons';
import { VehicleNavigation } from '../vehicles/shared/vehicle-navigation';
import { MemberStep } from './shared/member-step';
import { step_context } from './shared/step-context';

/** Invites the member to add their first vehicle. */
@Component({
  selector: 'app-save-vehicle-profile-tour-step',
  imports: [IonIcon, IonItem, IonLabel, IonList, MemberStep],
  template: `
    <member-step [context]="context">
      <div class="section">
        <h2 class="question">Manage All Your Vehicles In One Place!</h2>
        <p class="quiet">Try adding one of your vehicles.</p>
      </div>
      <ion-list>
        <ion-item button [detail]="false" (click)="vehicles.add_vehicle()">
          <ion-icon name="plus-circle" aria-hidden="true" slot="start" />
          <ion-label><h2>Add Vehicle Profile</h2></ion-label>
        </ion-item>
      </ion-list>
    </member-step>
  `,
})
export class VehicleStepPage {
  protected readonly vehicles = inject(VehicleNavigation);
  /**
   * Must stay a field initializer or move into the constructor, since `step_context` injects
   * services. Called without a `page`, it goes by the address that is current when the page is
   * built.
   */
  protected readonly context = step_context();

  constructor() {
    // The key has to equal the icon name in the template.
    use_icons({ 'plus-circle': plusCircle });
  }
}
