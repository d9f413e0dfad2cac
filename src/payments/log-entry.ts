import { Component, computed, input, output } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import androidLogo from '@phosphor-icons/core/regular/android-logo.svg';
import appleLogo from '@phosphor-icons/core/regular/apple-logo.svg';
import at from '@phosphor-icons/core/regular/at.svg';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';
import desktop from '@phosphor-icons/core/regular/desktop.svg';
import fileDoc from '@phosphor-icons/core/regular/file-doc.svg';
import filePdf from '@phosphor-icons/core/regular/file-pdf.svg';
import fileText from '@phosphor-icons/core/regular/file-text.svg';
import fileXls from '@phosphor-icons/core/regular/file-xls.svg';
import fileZip from '@phosphor-icons/core/regular/file-zip.svg';
import image from '@phosphor-icons/core/regular/image.svg';
import paperclip from '@phosphor-icons/core/regular/paperclip.svg';
import pencilSimple from '@phosphor-icons/core/regular/pencil-simple.svg';
import phone from '@phosphor-icons/core/regular/phone.svg';
import userCircle from '@phosphor-icons/core/regular/user-circle.svg';

import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import { ServerHtml } from '../core/markup/server-html';
import { ReadMore } from '../core/views/read-more';
import type { Attachment, InvoiceLogItem } from './actions';
import { sent_marks } from './sent-marks';
import { has_receipt, styles_of } from './log-styles';
import { PaidWithLine } from './paid-with';

const file_icons: Partial<Record<string, string>> = {
  pdf: 'file-pdf',
  zip: 'file-zip',
  doc: 'file-doc',
  docx: 'file-doc',
  csv: 'file-xls',
  xls: 'file-xls',
  xlsx: 'file-xls',
  txt: 'file-text',
};

@Component({
  selector: 'log-entry',
  imports: [IonAvatar, IonButton, IonIcon, IonItem, IonLabel, PaidWithLine, ReadMore, ServerHtml],
  templateUrl: './log-entry.html',
})
export class LogEntry {
  readonly entry = input.required<InvoiceLogItem>();
  /** Where the entry is shown: in the log, or as the refund on a member's or guest's receipt. */
  readonly part = input<'log' | 'member_refund' | 'guest_refund'>('log');
  /** The customer has tapped "Details" of a payment. */
  readonly opened = output();

  protected readonly has_receipt = has_receipt;
  protected readonly openLink = openLink;
  protected readonly styles = computed(() => styles_of(this.entry()));
  protected readonly delivery = computed(() => sent_marks(this.entry()));
  protected readonly foot = computed(() => {
    const { staff_name, log_history_date_time } = this.entry();
    return [staff_name, log_history_date_time].filter(Boolean).join(', ');
  });

  constructor() {
    use_icons({
      'android-logo': androidLogo,
      'apple-logo': appleLogo,
      at,
      'caret-right': caretRight,
      desktop,
      'file-doc': fileDoc,
      'file-pdf': filePdf,
      'file-text': fileText,
      'file-xls': fileXls,
      'file-zip': fileZip,
      image,
      paperclip,
      'pencil-simple': pencilSimple,
      phone,
      'user-circle': userCircle,
    });
  }

  protected icon_of({ ext, is_image }: Attachment): string {
    return is_image ? 'image' : (file_icons[ext] ?? 'paperclip');
  }
}
