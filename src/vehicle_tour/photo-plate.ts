import { Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import camera from '@phosphor-icons/core/regular/camera.svg';

import { use_icons } from '../core/icons';
import type { VehicleProfile } from '../vehicles/actions';
import { VehiclePhotos } from '../vehicles/shared/vehicle-photos';

/** Asks for a photo of the vehicle, and shows the one that there is. */
@Component({
  selector: 'photo-plate',
  imports: [IonIcon],
  template: `
    <h1 class="question">Add A Photo Of Your Ride</h1>
    <p class="small quiet">Simply take a picture with your phone and upload</p>
    @let photo = vehicle()?.vehicle_profile_img;
    <button
      class="photo-plate"
      type="button"
      [attr.aria-label]="photo ? 'Change the photo' : 'Add a photo'"
      (click)="choose()"
    >
      <img [src]="photo || 'assets/imgs/viewfinder.svg'" alt="" />
      <ion-icon name="camera" aria-hidden="true" />
    </button>
  `,
  host: { class: 'section' },
})
export class PhotoPlate {
  readonly vehicle_profile_id = input.required<string>();
  /** null until its record has come. */
  readonly vehicle = input.required<VehicleProfile | null>();
  /** There is a new photo, and the member goes on from here. */
  readonly added = output();

  private readonly photos = inject(VehiclePhotos);

  constructor() {
    use_icons({ camera });
  }

  protected async choose(): Promise<void> {
    if (await this.photos.choose(this.vehicle_profile_id(), this.vehicle(), true)) this.added.emit();
  }
}
