import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import check from '@phosphor-icons/core/regular/check.svg';

import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { use_icons } from '../../core/look/icons';
import { closes } from '../../core/popups/sheets';
import { UiService } from '../../core/popups/ui';
import { ChoiceButtons } from '../../core/views/choice-buttons';
import { Run } from '../../core/views/run.directive';
import type { ChatAlert } from './actions';

/** Chooses how the member is alerted to new messages in the chat. */
@Component({
  selector: 'chat-alerts',
  imports: [ChoiceButtons, IonButton, IonIcon, Run],
  template: `
    <h2 class="card-label">CHOOSE YOUR ALERT SETTINGS FOR THIS CHAT</h2>
    <choice-buttons label="Alerts" [choices]="choices" [(value)]="chat_alert" />
    <div class="answers">
      <ion-button fill="outline" (click)="close()">Cancel</ion-button>
      <ion-button [run]="() => save()"><ion-icon name="check" aria-hidden="true" slot="start" />Update</ion-button>
    </div>
  `,
})
export class ChatAlertsDialog {
  readonly close = closes();

  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly ui = inject(UiService);

  protected readonly choices = [
    ['text_msg', 'Text Message'],
    ['app_alert', 'App Alert'],
    ['both', 'Both'],
  ] as const;
  protected readonly chat_alert = signal<ChatAlert | ''>(this.common.subscriber_data?.chat_alert || 'text_msg');

  constructor() {
    use_icons({ check });
  }

  protected async save(): Promise<void> {
    const chat_alert = this.chat_alert() || 'text_msg';
    const reply = await this.api.ask('save_subscriber_chat_alert_setting', { chat_alert }, { purpose: 'save' });
    if (!reply.ok) {
      // A refusal contains the current setting.
      if (reply.chat_alert) this.chat_alert.set(reply.chat_alert);
      return;
    }
    const { subscriber_data } = this.common;
    if (subscriber_data) this.common.subscriber_data = { ...subscriber_data, chat_alert: reply.chat_alert };
    this.ui.show_success(reply.message);
    this.close();
  }
}
