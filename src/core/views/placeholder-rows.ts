import { Component, input } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonThumbnail } from '@ionic/angular/ion-thumbnail';

/** Empty rows, shown while a list loads. */
@Component({
  selector: 'placeholder-rows',
  imports: [IonItem, IonLabel, IonList, IonSkeletonText, IonThumbnail],
  template: `
    <ion-list aria-hidden="true" [class]="look()">
      @for (row of rows; track row) {
        <ion-item>
          <ion-thumbnail slot="start"><ion-skeleton-text animated /></ion-thumbnail>
          <ion-label>
            <ion-skeleton-text animated style="width: 70%; height: 16px" />
            <ion-skeleton-text animated style="width: 45%" />
          </ion-label>
        </ion-item>
      }
    </ion-list>
    <p class="sr-only" role="status">Loading</p>
  `,
})
export class PlaceholderRows {
  /** Style classes of the list that is loading. */
  readonly look = input('');
  protected readonly rows = [1, 2, 3, 4, 5, 6];
}
