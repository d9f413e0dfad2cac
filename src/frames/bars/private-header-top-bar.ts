/*
 * Derives what the member's header shows from the state in `CommonService`: date, greeting, unread
 * chat messages, staff groups and whether the chat is available. The values are computed signals,
 * so they are cached and follow that state without any call to refresh them. A member who isn't
 * loaded yet gives no groups and no chat.
 */
import { Component, computed, inject } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import chatCircle from '@phosphor-icons/core/regular/chat-circle.svg';
import list from '@phosphor-icons/core/regular/list.svg';
import userCircle from '@phosphor-icons/core/regular/user-circle.svg';

import { CommonService, to_count } from '../../core/common';
import { EventsService } from '../../core/events';
import { use_icons } from '../../core/look/icons';
import { Pages } from '../../core/pages/pages';
import { badge_count, get_current_date_display, get_greeting_str } from '../../core/text/text';
import { MemberPhoto } from '../../core/views/member-photo';
import { DropOffChip } from './drop-off-chip';
import { MenuOrBack } from './menu-or-back';

/** The member's header: back arrow or menu, the greeting on the home page, the live chat, the account menu. */
@Component({
  selector: 'private-header-top-bar',
  imports: [DropOffChip, IonAvatar, IonBadge, IonButton, IonButtons, IonIcon, IonToolbar, MemberPhoto, MenuOrBack],
  templateUrl: './private-header-top-bar.html',
})
export class PrivateHeaderTopBar {
  protected readonly common = inject(CommonService);
  protected readonly events = inject(EventsService);
  protected readonly pages = inject(Pages);

  /**
   * A template can only call members of its class, hence the field for an imported function.
   */
  protected readonly badge_count = badge_count;
  /**
   * Date and greeting use the time when the page was shown, not a running clock, so the two agree
   * with each other.
   */
  protected readonly date = computed(() => get_current_date_display(this.common.page_shown_at));
  protected readonly greeting = computed(() => get_greeting_str(this.common.page_shown_at));
  protected readonly at_home = computed(() => this.common.activeBarName === 'member_home');
  protected readonly unread = computed(() => to_count(this.common.unread_chat_msg_count));
  /**
   * Drops missing and empty groups: lists of 0 and 2 people leave one group, the second. An index
   * therefore doesn't tell which list a group came from.
   */
  protected readonly staff_groups = computed(() => {
    const member = this.common.subscriber_data;
    return [member?.chat_join_staff_list, member?.chat_will_join_staff_list].filter((group) => !!group?.length);
  });
  /**
   * A number alone isn't enough: with any status other than 'VERIFIED' this is false.
   */
  protected readonly can_chat = computed(() => {
    const member = this.common.subscriber_data;
    return !!member?.cell_phone && member.cell_phone_status === 'VERIFIED';
  });

  constructor() {
    use_icons({ 'chat-circle': chatCircle, list, 'user-circle': userCircle });
  }
}
