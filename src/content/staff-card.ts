import { Component, computed, input } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import addressBook from '@phosphor-icons/core/regular/address-book.svg';

import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import { ServerHtml } from '../core/markup/server-html';
import type { TeamMember } from './actions';

@Component({
  selector: 'staff-card',
  imports: [IonAvatar, IonButton, IonIcon, ServerHtml],
  template: `
    @let person = member();
    <div class="person-head">
      @if (person.member_image) {
        <ion-avatar class="portrait">
          <img [src]="person.member_image" [alt]="person.staff_img_alt" [title]="person.staff_img_title" />
        </ion-avatar>
      }
      <div>
        <h2 class="card-value">{{ person.firstname }} {{ person.lastname }}</h2>
        @if (person.vcard_url) {
          <ion-button fill="clear" class="flush" (click)="open(person.vcard_url)">
            <ion-icon name="address-book" aria-hidden="true" slot="start" />Download vCard
          </ion-button>
        }
      </div>
    </div>
    @if (facts().length) {
      <dl class="facts">
        @for (fact of facts(); track fact.name) {
          <div>
            <dt>{{ fact.name }}:</dt>
            <dd>{{ fact.value }}</dd>
          </div>
        }
      </dl>
    }
    @if (person.staff_bio) {
      <div>
        <p class="small quiet">Bio:</p>
        <server-html [html]="person.staff_bio" from="our_team" [find_links]="true" />
      </div>
    }
  `,
  host: { class: 'section person', role: 'listitem' },
})
export class StaffCard {
  readonly member = input.required<TeamMember>();

  protected readonly facts = computed(() => {
    const { title, certification, publicphone, publicemail } = this.member();
    return [
      { name: 'Title', value: title },
      { name: 'Certification', value: certification },
      { name: 'Phone', value: publicphone },
      { name: 'Email', value: publicemail },
    ].filter(({ value }) => value);
  });

  constructor() {
    use_icons({ 'address-book': addressBook });
  }

  protected readonly open = openLink;
}
