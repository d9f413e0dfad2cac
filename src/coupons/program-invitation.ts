/*
 * Shows a program's texts below an icon and, while its status is "1", a picture and a button with
 * the stars to earn. The component does not navigate: a tap is only emitted, and the parent
 * decides what follows.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';

import { CommonService } from '../core/common';
import type { ProgramModuleData, StarAction } from '../core/server/records';
import { StarBadge } from '../core/views/star-badge';

/** Invites the member to join a loyalty program. */
@Component({
  selector: 'program-invitation',
  imports: [IonButton, IonIcon, StarBadge],
  template: `
    @let offer = program();
    <div class="section">
      <ion-icon class="news-icon" [name]="icon()" aria-hidden="true" />
      @if (offer?.tour_step_header) {
        <h2 class="card-title">{{ offer?.tour_step_header }}</h2>
      }
      @if (offer?.tour_step_sub_title) {
        <p>
          @if (offer?.tour_step_title) {
            {{ offer?.tour_step_title }}<br />
          }
          {{ offer?.tour_step_sub_title }}
        </p>
      }
      @if (offer?.status === '1') {
        @if (offer?.module_image) {
          <img class="card-picture" [src]="offer?.module_image" alt="" />
        }
        <ion-button expand="block" fill="outline" (click)="tapped.emit()">
          Tap To Learn More<star-badge [stars]="common.stars_for(action())" />
        </ion-button>
      }
    </div>
  `,
})
export class ProgramInvitation {
  /**
   * The parent must bind it but may pass undefined, and then the icon alone is shown. Each text is
   * also skipped when empty, and the title appears only together with a subtitle.
   */
  readonly program = input.required<ProgramModuleData | undefined>();
  readonly icon = input.required<string>();
  /** Its stars are shown on the button. */
  readonly action = input.required<StarAction>();
  /**
   * Emitted by the button alone, so it cannot fire unless the status is "1".
   */
  readonly tapped = output();

  protected readonly common = inject(CommonService);
}
