/*
 * Draws a row of tabs from a list that the parent supplies, for members and guests alike. Which
 * tab is highlighted and what its badges show comes from `CommonService`, so the list itself can
 * stay constant. A tap calls the tab's own function; this component knows nothing of pages or
 * events.
 */
import { Component, inject, input } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import calendarBlank from '@phosphor-icons/core/regular/calendar-blank.svg';
import carProfile from '@phosphor-icons/core/regular/car-profile.svg';
import dotsThree from '@phosphor-icons/core/regular/dots-three.svg';
import envelopeSimple from '@phosphor-icons/core/regular/envelope-simple.svg';
import house from '@phosphor-icons/core/regular/house.svg';
import phone from '@phosphor-icons/core/regular/phone.svg';

import { CommonService } from '../../core/common';
import { use_icons } from '../../core/look/icons';
import { StarAction } from '../../core/server/records';
import { badge_count } from '../../core/text/text';

/**
 * A tab is selected only if it has a `bar`. Without that test, tabs such as "Phone" would light up
 * whenever `activeBarName` is undefined too.
 */
export interface Tab {
  /**
   * Also the key by which the template tracks the tabs, so it must be unique within a list.
   */
  label: string;
  /**
   * The name under which the icon is registered, such as 'house'. A tab with a new icon needs it
   * added in the constructor below.
   */
  icon: string;
  /** The value of `activeBarName` that highlights the tab. */
  bar?: string;
  /** Without an action the tab is disabled. */
  tap?: () => unknown;
  /**
   * The action whose stars the badge shows. If `stars_for` gives 0 there is no badge.
   */
  stars?: StarAction;
  /**
   * Shows the number of unread messages on the tab, unless `badge_count` gives an empty result.
   */
  messages?: boolean;
}

/** The tabs at the foot of every page. */
@Component({
  selector: 'tab-bar',
  imports: [IonBadge, IonButton, IonIcon, IonToolbar],
  template: `
    <ion-toolbar class="instant-tabs tab-buttons">
      <div class="tabs">
        @for (tab of tabs(); track tab.label) {
          @let selected = !!tab.bar && tab.bar === common.activeBarName;
          <ion-button
            fill="clear"
            [class.tab-selected]="selected"
            [attr.aria-current]="selected ? 'page' : null"
            [disabled]="!tab.tap"
            (click)="tab.tap?.()"
          >
            <span class="tab">
              <span class="on-corner">
                <ion-icon [name]="tab.icon" aria-hidden="true" />
                @if (tab.stars && common.stars_for(tab.stars); as stars) {
                  <ion-badge color="warning">{{ stars }}<ion-icon name="star-fill" aria-label="stars" /></ion-badge>
                }
                @if (tab.messages && badge_count(common.unread_msg_count); as count) {
                  <ion-badge color="danger" class="count">{{ count }}</ion-badge>
                }
              </span>
              <span class="tab-label">{{ tab.label }}</span>
            </span>
          </ion-button>
        }
      </div>
    </ion-toolbar>
  `,
})
export class TabBar {
  readonly tabs = input.required<readonly Tab[]>();
  protected readonly common = inject(CommonService);
  protected readonly badge_count = badge_count;

  constructor() {
    // Registered here once for both bars, as the lists of members and guests use the same six
    // icons.
    use_icons({
      house,
      'car-profile': carProfile,
      'envelope-simple': envelopeSimple,
      'calendar-blank': calendarBlank,
      phone,
      'dots-three': dotsThree,
    });
  }
}
