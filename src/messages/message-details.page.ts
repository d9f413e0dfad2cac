import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import caretLeft from '@phosphor-icons/core/regular/caret-left.svg';
import envelopeSimple from '@phosphor-icons/core/regular/envelope-simple.svg';
import trash from '@phosphor-icons/core/regular/trash.svg';
import tray from '@phosphor-icons/core/regular/tray.svg';

import { AppointmentAnswers } from '../appointments/shared/appointment-answers';
import { cached_record } from '../core/cache/cached-record';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import { handed_over, Pages } from '../core/pages/pages';
import { ServerHtml } from '../core/markup/server-html';
import { use_styles } from '../core/look/styles';
import { RecordOf } from '../core/views/record.directive';
import { AppPage } from '../frames/app-page';
import contact from '../theme/contact.css';
import type { Folder, MessageDetails } from './actions';
import { Mailbox, message_record } from './mailbox';

declare module '../core/events' {
  interface AppEvents {
    /** Opens what a message is about. */
    follow_message_link: MessageDetails;
  }
}

/** A whole message, with a button that opens what it is about. */
@Component({
  selector: 'app-message-details',
  imports: [AppPage, IonButton, IonButtons, IonIcon, IonTitle, IonToolbar, RecordOf, ServerHtml],
  templateUrl: './message-details.page.html',
})
export class MessageDetailsPage implements OnInit {
  readonly msg_id = input.required<string>();
  /** The folder from which it was opened. */
  readonly mode = input('inbox', { transform: (mode?: string): Folder => (mode === 'trash' ? 'trash' : 'inbox') });

  protected readonly events = inject(EventsService);
  private readonly answers = inject(AppointmentAnswers);
  private readonly mailbox = inject(Mailbox);
  private readonly pages = inject(Pages);

  protected readonly details = cached_record(() => ({
    cache: message_record(this.msg_id()),
    action: 'get_single_message_details',
    send: { mode: this.mode(), msg_id: this.msg_id() },
    read: (reply) => reply.single_message_data,
    refused: () => this.leave_without_message(),
  }));
  /** The subject and date, known from the list before the message has loaded. */
  private readonly tapped = handed_over().message;
  protected readonly head = computed(() => this.details.value() ?? this.tapped);
  /** The actions that a link in the shop's text can trigger. */
  protected readonly marks = ['create_new_appt', 'confirm_appt', 'cancel_appt'] as const;
  protected readonly openLink = openLink;

  constructor() {
    use_styles(contact);
    use_icons({ 'caret-left': caretLeft, 'envelope-simple': envelopeSimple, trash, tray });
    this.pages.on_back(() => this.go_back());
  }

  ngOnInit(): void {
    this.mailbox.mark_as_opened(this.msg_id(), this.mode());
  }

  /** Moves the message, and returns to the folder from which it was opened. */
  protected move(to: Folder): void {
    this.mailbox.move([this.msg_id()], to);
    void this.go_back();
  }

  protected go_back(): Promise<boolean> {
    return this.pages.go(`/${this.mode()}-messages`);
  }

  /** A message that is on screen stays, even if it doesn't reload. */
  private leave_without_message(): void {
    if (!this.details.value()) void this.go_back();
  }

  protected async follow_mark({ clicktype, apptactionid, scheduleactionid }: DOMStringMap): Promise<void> {
    if (clicktype === 'create_new_appt') {
      this.events.publish('OPEN_SCHEDULE_STEPS');
      return;
    }
    const appointment = { appt_id: apptactionid ?? '', schedule_id: scheduleactionid ?? '' };
    const answered = await this.answers.answer(clicktype as 'confirm_appt' | 'cancel_appt', appointment, 'push');
    // Accepted or refused, the server may have changed the message's text.
    if (answered !== undefined) await this.details.reload();
  }
}
