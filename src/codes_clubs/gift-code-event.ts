/*
 * Shows one entry of a gift code's history, either as a reward or as the steps before it: the
 * activation and the invitation with its delivery results. A reward date hides those earlier
 * steps. For the invitation, the flat row becomes a list with one element for each channel that
 * has a contact, and both the template and the decision about resending work from that list. The
 * component sends nothing itself: it emits the friend to its parent, while a tap on a reward opens
 * a coupon page.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import chat from '@phosphor-icons/core/regular/chat.svg';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import envelopeSimple from '@phosphor-icons/core/regular/envelope-simple.svg';
import tag from '@phosphor-icons/core/regular/tag.svg';

import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import type { GiftCodeHistoryItem } from './actions';
import type { Friend } from './gift-codes';

const deliveries = {
  '': undefined,
  delivered: { text: 'Delivered', look: 'good' },
  pending: { text: 'Pending', look: '' },
  failed: { text: 'Failed', look: 'alarm' },
};

/**
 * Email comes first, which fixes the order of the icons and delivery lines. A row with only a
 * phone number gives one element, and a row with neither contact gives an empty list.
 */
function invitations_of({ friend_email, friend_phone, status, sms_status }: GiftCodeHistoryItem) {
  const invitations = [
    { invite_method: 'email', name: 'Email', icon: 'envelope-simple', contact: friend_email, status },
    { invite_method: 'text', name: 'Text', icon: 'chat', contact: friend_phone, status: sms_status },
  ] as const;
  return invitations
    .filter(({ contact }) => contact)
    .map((invitation) => ({ ...invitation, delivery: deliveries[invitation.status] }));
}

@Component({
  selector: 'gift-code-event',
  imports: [IonButton, IonIcon, IonItem, IonLabel],
  template: `
    @let row = event();
    @if (row.reward_added_date) {
      <ion-item button [detail]="false" (click)="open_reward()">
        <ion-icon name="tag" aria-hidden="true" slot="start" />
        <ion-label>
          <h2>Thanks! Here's your reward!</h2>
          <p>{{ row.code_activated_by_name }} visited us on {{ row.reward_added_date }}</p>
        </ion-label>
      </ion-item>
    } @else {
      @if (row.activation_date) {
        <ion-item>
          <ion-icon name="check-circle" class="good" aria-hidden="true" slot="start" />
          <ion-label>
            <h2>Activated</h2>
            <p>{{ row.code_activated_by_name }} activated on {{ row.activation_date }}</p>
          </ion-label>
        </ion-item>
      }
      @if (row.sent_date) {
        <ion-item>
          @for (invitation of invitations(); track invitation.name) {
            <ion-icon [name]="invitation.icon" aria-hidden="true" slot="start" />
          }
          <ion-label>
            <h2>{{ row.friend_email || row.friend_phone }}</h2>
            <p>Shared with {{ row.friend_name || row.friend_email }} on {{ row.sent_date }}</p>
            @for (invitation of invitations(); track invitation.name) {
              @if (invitation.delivery; as delivery) {
                <p>
                  <span [class]="delivery.look">{{ invitation.name }} {{ delivery.text }}</span>
                </p>
              }
            }
          </ion-label>
          @if (friend_to_resend(); as friend) {
            <ion-button slot="end" fill="clear" (click)="resent.emit(friend)">Resend</ion-button>
          }
        </ion-item>
      }
    }
  `,
})
export class GiftCodeEvent {
  readonly event = input.required<GiftCodeHistoryItem>();
  /**
   * Permission from the parent is needed but not sufficient: `friend_to_resend` adds conditions of
   * its own.
   */
  readonly may_resend = input.required<boolean>();
  readonly resent = output<Friend>();

  private readonly pages = inject(Pages);

  protected readonly invitations = computed(() => invitations_of(this.event()));
  /** Only an invitation that went by one channel, and hasn't failed, can be sent again. */
  protected readonly friend_to_resend = computed<Friend | undefined>(() => {
    // Taking the first two elements is a test for exactly one. With both an e-mail address and a
    // phone number, `other` holds the text invitation, so nothing is offered.
    const [invitation, other] = this.invitations();
    if (!this.may_resend() || !invitation || other || invitation.status === 'failed') return undefined;
    // The name is passed on even if it is empty; `GiftCodePage.resend` stops in that case.
    return { name: this.event().friend_name, invite_method: invitation.invite_method, contact: invitation.contact };
  });

  constructor() {
    // The keys are the names by which the template and `invitations_of` refer to the icons, so a
    // renamed key must change there too.
    use_icons({ chat, 'check-circle': checkCircle, 'envelope-simple': envelopeSimple, tag });
  }

  /**
   * A reward without a coupon id can't open a detail page, so the tap leads to the list of unused
   * coupons instead.
   */
  protected open_reward(): Promise<boolean> {
    const { coupon_id } = this.event();
    return coupon_id ? this.pages.go('/coupon-detail', { coupon_id }) : this.pages.go('/unused-coupons');
  }
}
