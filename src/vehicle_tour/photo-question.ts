import { Component, inject, input, output } from '@angular/core';

import { PhotoPlate } from '../core/views/photo-plate';
import type { VehicleProfile } from '../vehicles/actions';
import { VehiclePhotos } from '../vehicles/shared/vehicle-photos';

/** Asks for a photo of the vehicle, and shows the present one. */
@Component({
  selector: 'photo-question',
  imports: [PhotoPlate],
  template: `
    <h2 class="question">Add A Photo Of Your Ride</h2>
    <p class="small quiet">Simply take a picture with your phone and upload</p>
    <photo-plate outline="viewfinder" [photo]="vehicle()?.vehicle_profile_img" (tapped)="choose()" />
  `,
  host: { class: 'section' },
})
export class PhotoQuestion {
  readonly vehicle_profile_id = input.required<string>();
  /** null until its record has loaded. */
  readonly vehicle = input.required<VehicleProfile | null>();
  /** There is a new photo, and the page is still open. */
  readonly added = output();

  private readonly photos = inject(VehiclePhotos);

  protected async choose(): Promise<void> {
    if (await this.photos.choose(this.vehicle_profile_id(), this.vehicle(), true)) this.added.emit();
  }
}
