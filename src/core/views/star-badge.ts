import { Component, input } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonIcon } from '@ionic/angular/ion-icon';

/** The stars that a tap may earn. Shows nothing when there are none. */
@Component({
  selector: 'star-badge',
  imports: [IonBadge, IonIcon],
  template: `
    @if (stars()) {
      <ion-badge color="warning">{{ stars() }}<ion-icon name="star-fill" role="img" aria-label="stars" /></ion-badge>
    }
  `,
})
export class StarBadge {
  readonly stars = input.required<number | undefined>();
}
