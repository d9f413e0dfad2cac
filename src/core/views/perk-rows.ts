import { Component, computed, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';

import { font_icon } from '../look/font-icons';
import type { MembershipPerk } from '../server/records';

/** The perks of a membership that the shop grants at present. */
@Component({
  selector: 'perk-rows',
  imports: [IonIcon, IonItem, IonLabel, IonList],
  template: `
    @if (granted().length) {
      <ion-list>
        @for (perk of granted(); track $index) {
          <ion-item [button]="opens()" [detail]="false" (click)="opens() && opened.emit(perk)">
            @if (font_icon(perk.icon); as icon) {
              <ion-icon [name]="icon" aria-hidden="true" slot="start" />
            }
            <ion-label>
              <h2>{{ perk.title }}</h2>
              <p>{{ perk.desc }}</p>
            </ion-label>
          </ion-item>
        }
      </ion-list>
    }
  `,
})
export class PerkRows {
  readonly perks = input.required<readonly MembershipPerk[] | '' | undefined>();
  /** The user can tap a perk to open it. */
  readonly opens = input(false);
  readonly opened = output<MembershipPerk>();

  protected readonly font_icon = font_icon;
  protected readonly granted = computed(() => (this.perks() || []).filter(({ status }) => status === '1'));
}
