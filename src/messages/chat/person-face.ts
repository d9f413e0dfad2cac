/*
 * Shows a round avatar with either the given picture or a fallback icon, and marks it with a class
 * when the person is online.
 */
import { Component, input } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonIcon } from '@ionic/angular/ion-icon';
import userCircle from '@phosphor-icons/core/regular/user-circle.svg';

import { use_icons } from '../../core/look/icons';

/** The picture of a person in the chat, or an icon if there is none. */
@Component({
  selector: 'person-face',
  imports: [IonAvatar, IonIcon],
  template: `
    <ion-avatar [class.online]="online()">
      @if (picture(); as picture) {
        <img [src]="picture" alt="" />
      } @else {
        <ion-icon name="user-circle" aria-hidden="true" />
      }
    </ion-avatar>
  `,
  host: { style: 'display: contents' },
})
export class PersonFace {
  /**
   * An empty text counts as no picture, just like undefined, and shows the icon.
   */
  readonly picture = input<string>();
  readonly online = input(false);

  constructor() {
    // The key must equal the icon name in the template.
    use_icons({ 'user-circle': userCircle });
  }
}
