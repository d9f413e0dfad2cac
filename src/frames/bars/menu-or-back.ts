/*
 * Renders one of two buttons, chosen by `at_home`. The menu button acts by itself and publishes
 * `open_menu`, while the back arrow only emits `back`: the parent decides where that leads, as the
 * guest's header does with '/guest-home'.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import caretLeft from '@phosphor-icons/core/regular/caret-left.svg';
import list from '@phosphor-icons/core/regular/list.svg';

import { EventsService } from '../../core/events';
import { use_icons } from '../../core/look/icons';

/** The first button of a header: the menu on the home page, a back arrow on all other pages. */
@Component({
  selector: 'menu-or-back',
  imports: [IonButton, IonIcon],
  template: `
    @if (at_home()) {
      <ion-button
        class="toggle-btn"
        fill="solid"
        color="secondary"
        aria-label="Menu"
        (click)="events.publish('open_menu', 'publicMenu')"
      >
        <ion-icon name="list" aria-hidden="true" />
      </ion-button>
    } @else {
      <ion-button class="back-button" fill="clear" aria-label="Back" (click)="back.emit()">
        <ion-icon name="caret-left" aria-hidden="true" slot="icon-only" />
      </ion-button>
    }
  `,
  host: { style: 'display: contents' },
})
export class MenuOrBack {
  /**
   * Required, because each header has its own test for the home page, such as 'guest_home' for
   * guests.
   */
  readonly at_home = input.required<boolean>();
  readonly back = output();

  protected readonly events = inject(EventsService);

  constructor() {
    // Both icons, since `at_home` can change while the component lives.
    use_icons({ 'caret-left': caretLeft, list });
  }
}
