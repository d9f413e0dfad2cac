/*
 * Draws a toolbar whose one button closes the menu around it. The parent passes in the menu
 * itself, so the same header serves either side without knowing which menu it belongs to.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import x from '@phosphor-icons/core/regular/x.svg';

import { use_icons } from '../../core/look/icons';

/** The header of a side menu, with the button that closes it. */
@Component({
  selector: 'menu-head',
  imports: [IonButton, IonButtons, IonHeader, IonIcon, IonToolbar],
  template: `
    <ion-header class="ion-no-border">
      <ion-toolbar>
        <ion-buttons [slot]="side()">
          <ion-button class="close-button" fill="clear" aria-label="Close menu" (click)="menu().close()">
            <ion-icon name="x" aria-hidden="true" slot="icon-only" />
          </ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
  `,
})
export class MenuHead {
  readonly menu = input.required<IonMenu>();
  /**
   * Becomes the slot of the buttons, so "end" puts the close button at the toolbar's end.
   */
  readonly side = input.required<'start' | 'end'>();

  constructor() {
    // The key has to match the `name` of the icon in the template.
    use_icons({ x });
  }
}
