import { Component, inject } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonIcon } from '@ionic/angular/ion-icon';
import userCircle from '@phosphor-icons/core/regular/user-circle.svg';

import { CommonService } from '../common';
import { use_icons } from '../icons';

/** The member's own photo, or what stands for it. */
@Component({
  selector: 'member-photo',
  imports: [IonAvatar, IonIcon],
  template: `
    <ion-avatar>
      @if (common.profile_img) {
        <img [src]="common.profile_img" alt="" />
      } @else {
        <ion-icon name="user-circle" aria-hidden="true" />
      }
    </ion-avatar>
  `,
})
export class MemberPhoto {
  protected readonly common = inject(CommonService);

  constructor() {
    use_icons({ 'user-circle': userCircle });
  }
}
