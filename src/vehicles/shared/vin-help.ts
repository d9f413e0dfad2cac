/*
 * Shows a button that only publishes an event; whatever listens for it has to show the
 * explanation. The icon is registered in the constructor because the template refers to it by
 * name.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import question from '@phosphor-icons/core/regular/question.svg';

import { EventsService } from '../../core/events';
import { use_icons } from '../../core/look/icons';

/** Opens an explanation of where to find the VIN. */
@Component({
  selector: 'vin-help',
  imports: [IonButton, IonIcon],
  template: `
    <ion-button fill="clear" expand="block" (click)="events.publish('OPEN_MODEL:show_vin_questions')">
      <ion-icon name="question" aria-hidden="true" slot="start" />VIN QUESTIONS? QUICK INFO
    </ion-button>
  `,
})
export class VinHelp {
  /**
   * Protected instead of private, because the template publishes through it.
   */
  protected readonly events = inject(EventsService);

  constructor() {
    use_icons({ question });
  }
}
