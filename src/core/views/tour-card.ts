/*
 * Draws a card with a progress bar, a button that resumes the tour and a button that hides it. The
 * whole card depends on the tour's record: while `record()` gives nothing, the template renders
 * nothing, and the percentage is read from the same record. The parent passes the tour in, so the
 * card keeps no tour state itself.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import x from '@phosphor-icons/core/regular/x.svg';

import { to_count } from '../common';
import { use_icons } from '../look/icons';
import type { TourState } from '../member/tour';
import { UiService } from '../popups/ui';

/** Invites the member to continue a tour, with the text inside it. Shows nothing when no step is left. */
@Component({
  selector: 'tour-card',
  imports: [IonButton, IonIcon, IonProgressBar],
  template: `
    @if (tour().record()) {
      <div class="tour-card">
        <div>
          <ion-progress-bar [value]="done() / 100" [attr.aria-label]="done() + ' per cent done'" />
          <button type="button" class="link small" (click)="tour().go_on()">
            <ng-content />
          </button>
        </div>
        <ion-button fill="clear" aria-label="Hide" (click)="hide()">
          <ion-icon name="x" aria-hidden="true" slot="icon-only" />
        </ion-button>
      </div>
    }
  `,
})
export class TourCard {
  readonly tour = input.required<Pick<TourState, 'record' | 'go_on' | 'hide'>>();

  private readonly ui = inject(UiService);
  /**
   * A percentage. The template divides it by 100 because the progress bar takes values from 0 to
   * 1, so 40 becomes 0.4.
   */
  protected readonly done = computed(() => to_count(this.tour().record()?.process_bar_percent));

  constructor() {
    use_icons({ x });
  }

  protected async hide(): Promise<void> {
    const type = await this.ui.choose([
      { text: "Don't show me for awhile", value: 'hide_some_days' as const },
      { text: 'Remind me next time', value: 'remind_next_time' as const },
    ]);
    // Without an answer the tour isn't told anything, so the card stays.
    if (type) await this.tour().hide(type);
  }
}
