import { afterNextRender, Component, computed, ElementRef, inject, Injector, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonNote } from '@ionic/angular/ion-note';
import circle from '@phosphor-icons/core/fill/circle-fill.svg';
import envelopeSimple from '@phosphor-icons/core/regular/envelope-simple.svg';
import trash from '@phosphor-icons/core/regular/trash.svg';
import tray from '@phosphor-icons/core/regular/tray.svg';

import { cached_list } from '../core/cache/cached-list';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { plain_text } from '../core/text/text';
import { first_heading, focus_heading } from '../core/views/heading';
import { ListRows, RowOf } from '../core/views/list-rows';
import { SegmentBar } from '../core/views/segment-bar';
import { AppPage } from '../frames/app-page';
import contact from '../theme/contact.css';
import type { Folder, InboxMessage } from './actions';
import { folders, Mailbox } from './mailbox';

/** The messages in the member's inbox, or in the trash. The member swipes one to change it, or ticks several. */
@Component({
  selector: 'app-messages',
  imports: [
    AppPage,
    IonButton,
    IonButtons,
    IonCheckbox,
    IonIcon,
    IonItem,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    IonLabel,
    IonNote,
    ListRows,
    RowOf,
    SegmentBar,
  ],
  templateUrl: './messages.page.html',
})
export class MessagesPage {
  readonly folder = input.required<Folder>();

  private readonly injector = inject(Injector);
  private readonly mailbox = inject(Mailbox);
  protected readonly pages = inject(Pages);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly tabs = [
    ['inbox', 'Inbox'],
    ['trash', 'Trash'],
  ] as const;
  protected readonly plain_text = plain_text;

  protected readonly messages = cached_list(() => ({
    list: folders[this.folder()],
    action: 'get_subscriber_messages',
    send: { mode: this.folder() },
    rows: 'messages_list_data',
    more: 'is_more_messages',
  }));

  protected readonly selecting = signal(false);
  /** The ids of the ticked messages. They stay ticked if the member closes the selection and opens it again. */
  protected readonly ticked = signal<readonly string[]>([]);
  protected readonly selected = computed(
    () => this.messages.rows()?.filter(({ id }) => this.ticked().includes(id)) ?? [],
  );
  protected readonly all_selected = computed(() => this.selected().length === this.messages.rows()?.length);
  protected readonly some_read = computed(() => this.selected().some(({ markunread }) => markunread === '0'));

  constructor() {
    use_styles(contact);
    use_icons({ 'circle-fill': circle, 'envelope-simple': envelopeSimple, trash, tray });
  }

  protected tap(message: InboxMessage): void {
    const { id } = message;
    if (!this.selecting()) {
      void this.messages.open_row('/message-details', { msg_id: id, mode: this.folder() }, { message });
    } else this.ticked.update((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  }

  protected tick_all(): void {
    this.ticked.set(this.all_selected() ? [] : this.messages.rows()!.map(({ id }) => id));
  }

  protected switch_selecting(): void {
    void this.element.querySelector('ion-list')?.closeSlidingItems();
    this.selecting.update((selecting) => !selecting);
  }

  /** Marks all as unread if any of them is read, else all as read. */
  protected mark_selected(): void {
    const markunread = this.some_read() ? '1' : '0';
    this.mark(this.end_selection(), markunread);
  }

  protected move_selected(to: Folder): void {
    this.move(this.end_selection(), to);
  }

  protected mark(ids: string[], markunread: '0' | '1'): void {
    this.mailbox.mark(ids, markunread);
    this.move_focus();
  }

  protected move(ids: string[], to: Folder): void {
    this.mailbox.move(ids, to);
    this.move_focus();
  }

  /** Each of these actions removes its own button, which had the focus: it moves to the page's heading. */
  private move_focus(): void {
    afterNextRender(() => focus_heading(first_heading(this.element)!), { injector: this.injector });
  }

  /** Closes the selection, and returns its ids. */
  private end_selection(): string[] {
    const ids = this.selected().map(({ id }) => id);
    this.selecting.set(false);
    this.ticked.set([]);
    return ids;
  }
}
