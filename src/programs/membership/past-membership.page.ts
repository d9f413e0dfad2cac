/*
 * Lists the memberships a member had in the past, inside the frame that the program pages share.
 * `memberships` supplies the rows and is also what the frame's refresh reloads, so a refresh and
 * the strip work on the same list. Each row's button passes its own `membership_id` to the
 * dialogs, since their default would be the active or the offered membership.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';

import { cached_list } from '../../core/cache/cached-list';
import { list_of } from '../../core/cache/cache';
import { ListRows, RowOf } from '../../core/views/list-rows';
import type { PastMembershipItem } from '../actions';
import { ProgramPage } from '../program-page';
import { ProgramDialogs } from '../shared/program-dialogs';

const past_memberships = list_of<PastMembershipItem>('past_enrolled_membership_list_data');

/**
 * In the template, `\$` keeps the dollar sign as text. Without the backslash, `${` would start a
 * TypeScript substitution within the backticks. A fee of 50 shows as $50.
 */
@Component({
  selector: 'app-past-membership',
  imports: [IonButton, IonItem, IonLabel, ListRows, ProgramPage, RowOf],
  template: `
    <program-page
      program="membership"
      look="on-cover"
      refresh_text="Getting New List..."
      [refresh]="() => memberships.reload()"
    >
      <list-rows look="strip" none="No Past Membership" [list]="memberships">
        <ion-item *row="let past of memberships">
          <ion-label>
            <h2>{{ past.membership_title }}</h2>
            <h3 class="qty">\${{ past.annual_fee }}</h3>
            <p>{{ past.expire_in_title }}</p>
            <p>{{ past.enrolled_with_title }}</p>
            <p>{{ past.membership_expire_text }}</p>
            <p>{{ past.promo_paid_amount_line_text }}</p>
            <ion-button class="flush" fill="clear" (click)="dialogs.open('membership', 'perks', past.membership_id)">
              Program Details
            </ion-button>
          </ion-label>
        </ion-item>
      </list-rows>
    </program-page>
  `,
})
export class PastMembershipPage {
  protected readonly dialogs = inject(ProgramDialogs);
  protected readonly memberships = cached_list(() => ({
    list: past_memberships,
    action: 'get_subscriber_past_membership',
    rows: 'subscriber_past_membership_list_data',
    more: 'is_more_data',
  }));
}
