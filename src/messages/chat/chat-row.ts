import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, ElementRef, inject, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import arrowRight from '@phosphor-icons/core/regular/arrow-right.svg';
import at from '@phosphor-icons/core/regular/at.svg';
import calendarBlank from '@phosphor-icons/core/regular/calendar-blank.svg';
import desktop from '@phosphor-icons/core/regular/desktop.svg';
import deviceMobile from '@phosphor-icons/core/regular/device-mobile.svg';
import facebookLogo from '@phosphor-icons/core/regular/facebook-logo.svg';
import fileAudio from '@phosphor-icons/core/regular/file-audio.svg';
import filePdf from '@phosphor-icons/core/regular/file-pdf.svg';
import fileText from '@phosphor-icons/core/regular/file-text.svg';
import fileVideo from '@phosphor-icons/core/regular/file-video.svg';
import identificationCard from '@phosphor-icons/core/regular/identification-card.svg';
import minusSquare from '@phosphor-icons/core/regular/minus-square.svg';
import note from '@phosphor-icons/core/regular/note.svg';
import paperclip from '@phosphor-icons/core/regular/paperclip.svg';
import pencilSimple from '@phosphor-icons/core/regular/pencil-simple.svg';
import phone from '@phosphor-icons/core/regular/phone.svg';
import plusSquare from '@phosphor-icons/core/regular/plus-square.svg';
import trash from '@phosphor-icons/core/regular/trash.svg';

import { use_icons } from '../../core/look/icons';
import { openLink } from '../../core/pages/open-link';
import { Pictures } from '../../core/popups/pictures';
import { ServerHtml } from '../../core/markup/server-html';
import { UiService } from '../../core/popups/ui';
import type { ChatLogItem } from './actions';
import { LongPressDirective } from './long-press.directive';
import { PersonFace } from './person-face';
import { event_icon, marks_of, styles_of } from './row-looks';

const buttons: Partial<Record<string, { icon: string; says: string }>> = {
  vcf: { icon: 'identification-card', says: 'Download vCard' },
  pdf: { icon: 'file-pdf', says: 'Open PDF' },
  video: { icon: 'file-video', says: 'Open video' },
  audio: { icon: 'file-audio', says: 'Open recording' },
  text: { icon: 'file-text', says: 'Open text' },
};
const other_file = { icon: 'paperclip', says: 'Open file' };

/** An entry of the chat. A long press on a message offers to copy it. */
@Component({
  selector: 'chat-row',
  imports: [IonButton, IonIcon, IonSpinner, NgTemplateOutlet, PersonFace, ServerHtml],
  templateUrl: './chat-row.html',
  hostDirectives: [LongPressDirective],
  host: { '[class]': 'styles()' },
})
export class ChatRow {
  readonly row = input.required<ChatLogItem>();

  protected readonly pictures = inject(Pictures);
  private readonly ui = inject(UiService);
  private readonly note = viewChild<unknown, ElementRef<HTMLElement>>('note', { read: ElementRef });

  protected readonly openLink = openLink;
  protected readonly styles = computed(() => styles_of(this.row()));
  protected readonly marks = computed(() => marks_of(this.row()));
  protected readonly event_icon = computed(() => event_icon(this.row()));
  protected readonly faces = computed(() => (this.row().avatar_image || '').split(',').filter(Boolean));
  protected readonly foot = computed(() => {
    const { staff_name, log_history_date_time } = this.row();
    return [staff_name, log_history_date_time].filter(Boolean).join(', ');
  });
  protected readonly files = computed(() => {
    const files = this.row().sms_files_data || [];
    return {
      images: files.filter(({ file_type }) => file_type === 'image'),
      others: files
        .filter(({ file_type }) => file_type !== 'image' && file_type !== 'ics')
        .map(({ file_type, url }) => ({ url, ...(buttons[file_type] ?? other_file) })),
    };
  });

  constructor() {
    use_icons({
      'arrow-right': arrowRight,
      at,
      'calendar-blank': calendarBlank,
      desktop,
      'device-mobile': deviceMobile,
      'facebook-logo': facebookLogo,
      'file-audio': fileAudio,
      'file-pdf': filePdf,
      'file-text': fileText,
      'file-video': fileVideo,
      'identification-card': identificationCard,
      'minus-square': minusSquare,
      note,
      paperclip,
      'pencil-simple': pencilSimple,
      phone,
      'plus-square': plusSquare,
      trash,
    });
    inject(LongPressDirective).press.subscribe(() => void this.show_log_options());
  }

  private async show_log_options(): Promise<void> {
    const { is_chat_thread, is_allowed_copy } = this.row();
    const text = this.note()?.nativeElement.innerText;
    if (!text || !(is_chat_thread || is_allowed_copy)) return;
    if (await this.ui.choose([{ text: 'Copy', value: true }])) await this.ui.copy_content(text);
  }
}
