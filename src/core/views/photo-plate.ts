import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import camera from '@phosphor-icons/core/regular/camera.svg';

import { use_icons } from '../look/icons';

/** A photo that the customer changes with a tap. Without one, an outline shows what to photograph. */
@Component({
  selector: 'photo-plate',
  imports: [IonIcon],
  template: `
    <button
      class="photo-plate"
      type="button"
      [attr.aria-label]="photo() ? 'Change the photo' : 'Add a photo'"
      (click)="tapped.emit()"
    >
      <img [src]="photo() || 'assets/imgs/' + outline() + '.svg'" alt="" />
      <ion-icon name="camera" aria-hidden="true" />
    </button>
  `,
})
export class PhotoPlate {
  /** The photo's address. */
  readonly photo = input.required<string | undefined>();
  readonly outline = input.required<'viewfinder' | 'selfie'>();
  readonly tapped = output();

  constructor() {
    use_icons({ camera });
  }
}
