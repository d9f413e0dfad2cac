import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import caretDown from '@phosphor-icons/core/regular/caret-down.svg';
import caretUp from '@phosphor-icons/core/regular/caret-up.svg';
import keyboard from '@phosphor-icons/core/regular/keyboard.svg';

import { cached_record } from '../../core/cache/cached-record';
import { ChatService } from '../../core/member/chat';
import { CommonService } from '../../core/common';
import type { MessageAttributes } from '../../core/device/chat-client';
import { EventsService } from '../../core/events';
import { use_icons } from '../../core/look/icons';
import { Pages } from '../../core/pages/pages';
import { SessionService } from '../../core/member/session';
import { closes, Sheets } from '../../core/popups/sheets';
import { use_styles } from '../../core/look/styles';
import { plain_text } from '../../core/text/text';
import { AppSheet } from '../../core/views/app-sheet';
import { EmptyState } from '../../core/views/empty-state';
import { ListEnd } from '../../core/views/list-end';
import contact from '../../theme/contact.css';
import type { ChatLogItem } from './actions';
import { ChatComposer } from './chat-composer';
import { ChatRow } from './chat-row';
import { LiveConversation } from './live-conversation';
import { entry_of, LiveMessage } from './live-entry';
import { PersonFace } from './person-face';
import { ShopChat } from './shop-chat';

/** Milliseconds until the chat's record is requested again after a lost reply. */
const pause = 3500;

/** The member's live chat with the shop. */
@Component({
  selector: 'app-chat-detail',
  imports: [
    AppSheet,
    ChatComposer,
    ChatRow,
    EmptyState,
    IonButton,
    IonButtons,
    IonIcon,
    IonSkeletonText,
    IonToolbar,
    ListEnd,
    PersonFace,
  ],
  templateUrl: './chat-detail.dialog.html',
})
export class ChatDetailPage {
  readonly chat_id = input.required<string>();
  readonly close = closes();

  protected readonly chat = inject(ShopChat);
  private readonly chat_service = inject(ChatService);
  private readonly common = inject(CommonService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly events = inject(EventsService);
  private readonly injector = inject(Injector);
  private readonly destroy_ref = inject(DestroyRef);
  private readonly pages = inject(Pages);
  private readonly sheets = inject(Sheets);

  protected readonly record = cached_record(() => ({
    cache: `chat-${this.chat_id()}`,
    action: 'get_single_chat_details',
    send: { chat_id: this.chat_id() },
    read: ({ single_chat_details: details, staff_list_data }) =>
      typeof details === 'object' ? { ...details, staff_list_data } : null,
    refused: () => this.close(),
    missing: ({ single_chat_details }) => this.leave(single_chat_details === 'empty_text_club'),
  }));
  private readonly live = new LiveConversation(() => this.record.value()?.channel_id ?? '', {
    joined: ({ joined }) => {
      this.chat.is_live = joined;
      void this.chat.catch_up();
    },
    left: () => (this.chat.is_live = false),
    message: (attributes) => this.receive(attributes),
  });

  protected readonly staff = computed(() => {
    const online = this.chat_service.userStatus();
    const people = this.record.value()?.chat_join_staff_list || [];
    return people.map((person) => ({ ...person, is_online: !!online[person.staff_identity] }));
  });
  protected readonly typing = computed(() => {
    const people = this.record.value()?.staff_list_data || [];
    return people.filter(({ staff_identity }) => this.live.typing().includes(staff_identity));
  });
  protected readonly may_write = computed(() => {
    const record = this.record.value();
    if (!record) return 'unknown';
    return record.phone_status === 'valid' ? 'yes' : 'no';
  });
  /** The last message that has come from the shop since the chat was opened. */
  protected readonly news = linkedSignal<readonly ChatLogItem[] | null | undefined, readonly ChatLogItem[]>({
    source: () => this.chat.history.rows(),
    computation: (rows, previous) => {
      if (!previous?.source) return [];
      const last = rows?.find(({ is_staff_reply, is_deleted }) => is_staff_reply && !is_deleted);
      const is_new = last && !previous.source.some(({ unique_id }) => unique_id === last.unique_id);
      return is_new ? [last] : previous.value;
    },
  });
  protected readonly plain_text = plain_text;
  protected readonly is_missing = computed(() => !this.chat.history.rows() && this.chat.history.failed());
  protected readonly are_alerts_open = signal(false);
  protected readonly placeholders = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];

  constructor() {
    use_icons({ 'caret-down': caretDown, 'caret-up': caretUp, keyboard });
    use_styles(contact);
    void inject(SessionService).get_logged_in_user_data();
    effect((on_cleanup) => {
      const chat_id = this.chat_id();
      on_cleanup(untracked(() => this.chat.open(chat_id)));
    });
    effect((on_cleanup) => {
      if (this.record.value() || this.record.loading() || !this.common.is_internet_available) return;
      const timer = setTimeout(() => void this.record.reload(), pause);
      on_cleanup(() => clearTimeout(timer));
    });
  }

  protected load(): Promise<unknown> {
    return Promise.all([this.record.reload(), this.chat.history.reload()]);
  }

  protected write(): void {
    this.live.type();
    this.show_newest();
  }

  protected async send(): Promise<void> {
    const sent = this.chat.send();
    this.show_newest();
    if (await sent) this.close();
  }

  protected async set_alerts(): Promise<void> {
    this.are_alerts_open.set(true);
    await this.sheets.open(async () => (await import('./chat-alerts.dialog')).ChatAlertsDialog, {}, 'question');
    this.are_alerts_open.set(false);
  }

  private receive(attributes: MessageAttributes): void {
    const entry = entry_of(attributes);
    const { sender_identity, need_to_scroll_bottom = true } = attributes as LiveMessage;
    const is_of_staff = entry.is_staff_tagged || entry.is_staff_untagged;
    const is_of_member = entry.is_customer_connected_case || entry.is_customer_disconnected_case;
    const is_of_chat = entry.is_chat_reopen || entry.is_chat_closed || is_of_member;
    // The staff in the chat may have changed, or whether the member may write.
    if (is_of_staff || (entry.is_chat_thread && is_of_chat)) void this.record.reload();
    const { log_id, sms_record_id } = entry;
    if (!entry.is_chat_thread || !(log_id || sms_record_id)) return;
    if (sender_identity) this.live.set_typing(sender_identity, false);
    this.chat.receive(entry);
    if (need_to_scroll_bottom) this.show_newest({ unless_reading: true });
    this.events.publish('get_subs_cust_all_unread_count_and_read_latest_msg', { log_id, sms_record_id });
  }

  /** Scrolls to the newest entry. With `unless_reading`, not if the member has scrolled up to older ones. */
  private show_newest({ unless_reading = false } = {}): void {
    const scroll = async () => {
      const scroller = await this.element.querySelector('ion-content')?.getScrollElement();
      // The chat scrolls up from its newest entry, where `scrollTop` is 0.
      const is_reading = !!scroller && -scroller.scrollTop > scroller.clientHeight / 2;
      if (!unless_reading || !is_reading) scroller?.scrollTo({ top: 0, behavior: 'smooth' });
    };
    afterNextRender(() => void scroll(), { injector: this.injector });
  }

  private leave(must_join_text_club: boolean): void {
    if (!this.destroy_ref.destroyed) void this.pages.go(must_join_text_club ? '/join-text-club' : '/profile');
  }
}
