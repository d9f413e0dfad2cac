import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** An empty card, shown while a record loads. */
@Component({
  selector: 'placeholder-card',
  imports: [IonSkeletonText],
  template: `
    <p class="sr-only" role="status">Loading</p>
    <ion-skeleton-text animated style="width: 60%; height: 24px" />
    @for (width of widths; track $index) {
      <ion-skeleton-text animated [style.width.%]="width" />
    }
  `,
  host: { class: 'section top-module-class' },
})
export class PlaceholderCard {
  protected readonly widths = [45, 80, 70, 75];
}
