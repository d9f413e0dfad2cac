import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import arrowClockwise from '@phosphor-icons/core/regular/arrow-clockwise.svg';
import info from '@phosphor-icons/core/regular/info.svg';
import question from '@phosphor-icons/core/regular/question.svg';

import { CommonService } from '../core/common';
import { restart_app } from '../core/device/app';
import { network_type } from '../core/device/network';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { connection_lost, UiService } from '../core/popups/ui';
import { Run } from '../core/views/run.directive';
import { EntryPage } from './entry-page';

const messages: Partial<Record<string, readonly string[]>> = {
  technical_issue: ['SORRY, WE HAVE SOME TECHNICAL ISSUE...', 'Please try back later or contact us.'],
  app_unavailable: ['SORRY, THIS APP IS TEMPORARILY UNAVAILABLE...'],
  offline: ["We've lost your connection...", 'Please check your device internet connection and try again.'],
};

/** Replaces the app when it can't start. When a lost connection is back, the app restarts by itself. */
@Component({
  selector: 'app-app-issue',
  imports: [EntryPage, IonButton, IonIcon, Run],
  templateUrl: './app-issue.page.html',
})
export class AppIssuePage {
  readonly page_type = input<string>();

  protected readonly events = inject(EventsService);
  private readonly common = inject(CommonService);
  private readonly ui = inject(UiService);

  protected readonly kind = computed(() =>
    this.common.is_internet_available ? this.page_type() || 'technical_issue' : 'offline',
  );
  protected readonly picture = computed(() => `assets/imgs/${this.kind() === 'offline' ? 'offline' : 'failed'}.svg`);
  protected readonly message = computed(() => messages[this.kind()] ?? []);

  constructor() {
    use_icons({ 'arrow-clockwise': arrowClockwise, info, question });
  }

  protected async reload(): Promise<void> {
    if ((await network_type()) === 'none') this.ui.show_error(connection_lost);
    else await restart_app();
  }
}
