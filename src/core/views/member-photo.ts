import { Component, inject, signal } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonIcon } from '@ionic/angular/ion-icon';
import userCircle from '@phosphor-icons/core/regular/user-circle.svg';

import { CommonService } from '../common';
import { use_icons } from '../look/icons';

/** The member's own photo, or an icon in its place. */
@Component({
  selector: 'member-photo',
  imports: [IonAvatar, IonIcon],
  template: `
    <ion-avatar>
      @if (common.profile_img && common.profile_img !== out_of_reach()) {
        <img [src]="common.profile_img" alt="" (error)="out_of_reach.set(common.profile_img)" />
      } @else {
        <ion-icon name="user-circle" aria-hidden="true" />
      }
    </ion-avatar>
  `,
})
export class MemberPhoto {
  protected readonly common = inject(CommonService);
  /** The address of a photo that failed to load. */
  protected readonly out_of_reach = signal('');

  constructor() {
    use_icons({ 'user-circle': userCircle });
  }
}
