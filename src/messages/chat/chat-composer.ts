import { Component, computed, ElementRef, inject, input, output, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import camera from '@phosphor-icons/core/regular/camera.svg';
import paperPlaneTilt from '@phosphor-icons/core/regular/paper-plane-tilt.svg';
import xCircle from '@phosphor-icons/core/regular/x-circle.svg';

import { CommonService } from '../../core/common';
import { use_icons } from '../../core/look/icons';
import { UiService } from '../../core/popups/ui';
import { ChatPictures, most_pictures, too_many } from './chat-pictures';
import { is_empty } from './outgoing';

const most_letters = 1500;
const too_long = 'Sorry, you have reached the character limit of a message.';

/** The field for a new message. Its draft stays when the chat is closed. */
@Component({
  selector: 'chat-composer',
  imports: [IonButton, IonIcon, IonTextarea],
  template: `
    @let draft = common.chat_draft;
    @if (draft.pictures.length) {
      <ul class="chosen">
        @for (picture of draft.pictures; track $index) {
          <li>
            <img [src]="picture" alt="" />
            <ion-button fill="clear" aria-label="Remove picture" (click)="pictures.remove($index)">
              <ion-icon name="x-circle" aria-hidden="true" slot="icon-only" />
            </ion-button>
          </li>
        }
      </ul>
    }
    <ion-button fill="clear" aria-label="Add a photo" [disabled]="!ready()" (click)="pictures.choose()">
      <ion-icon name="camera" aria-hidden="true" slot="icon-only" />
    </ion-button>
    <ion-textarea
      #text
      aria-label="message"
      placeholder="message"
      autocapitalize="sentences"
      autocorrect="on"
      [autoGrow]="true"
      [rows]="1"
      [disabled]="!ready()"
      [value]="draft.text"
      (ionInput)="save_draft()"
      (keydown)="on_key($event)"
      (paste)="paste($event)"
    />
    <ion-button [disabled]="!can_send()" (mousedown)="$event.preventDefault()" (click)="send()">
      <ion-icon name="paper-plane-tilt" aria-hidden="true" slot="start" />Send
    </ion-button>
  `,
  host: { class: 'composer' },
})
export class ChatComposer {
  /** The member may write. */
  readonly ready = input(false);
  /** The member is typing. */
  readonly typed = output();
  readonly sent = output();

  protected readonly common = inject(CommonService);
  protected readonly pictures = inject(ChatPictures);
  private readonly ui = inject(UiService);
  private readonly text = viewChild.required<unknown, ElementRef<HTMLIonTextareaElement>>('text', { read: ElementRef });

  /** A text that was too long has just been cut. Sending waits until the member edits it, and so has seen that. */
  private readonly was_cut = signal(false);
  protected readonly can_send = computed(() => this.ready() && !this.was_cut() && !is_empty(this.common.chat_draft));

  constructor() {
    use_icons({ camera, 'paper-plane-tilt': paperPlaneTilt, 'x-circle': xCircle });
  }

  protected save_draft(): void {
    const element = this.text().nativeElement;
    const typed = element.value ?? '';
    const { chat_draft } = this.common;
    // Messages that failed to send are put back together here, and may exceed the limit. Don't cut them.
    const text = typed.slice(0, Math.max(most_letters, chat_draft.text.length));
    this.was_cut.set(text !== typed);
    if (text !== typed) {
      element.value = text;
      this.ui.show_error(too_long);
    }
    this.common.chat_draft = { ...chat_draft, text };
  }

  protected on_key(event: KeyboardEvent): void {
    const is_enter = event.key === 'Enter' && !event.isComposing;
    // Also with nothing to send: a second press would add a line break to the sent text, and make it the draft again.
    if (is_enter && !event.shiftKey) event.preventDefault();
    if (!is_enter || !this.can_send()) this.typed.emit();
    else if (!event.shiftKey) this.send();
  }

  protected paste({ clipboardData }: ClipboardEvent): void {
    const images = [...(clipboardData?.files ?? [])].filter(({ type }) => type.startsWith('image/'));
    void this.pictures.paste(images);
  }

  protected send(): void {
    // The button is disabled only with the next render, so a second tap may still get here.
    if (!this.can_send()) return;
    const { text, pictures } = this.common.chat_draft;
    const problem = text.length > most_letters ? too_long : pictures.length > most_pictures ? too_many : '';
    if (problem) this.ui.show_error(problem);
    else this.sent.emit();
    void this.text().nativeElement.setFocus();
  }
}
