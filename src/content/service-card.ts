import { Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import minusSquare from '@phosphor-icons/core/regular/minus-square.svg';
import plusSquare from '@phosphor-icons/core/regular/plus-square.svg';

import { to_count } from '../core/common';
import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import { ServerHtml } from '../core/markup/server-html';
import type { AutoService, ServiceWords } from './actions';
import { SpecialCard } from './shared/special-card';

/** A service of the shop. A tap shows its description and its special, and closes the one that was open. */
@Component({
  selector: 'service-card',
  imports: [IonButton, IonIcon, ServerHtml, SpecialCard],
  template: `
    @let about = words();
    <details name="service">
      <summary>
        @if (picture() === 'always') {
          <img [src]="about.image_src" [alt]="about.image_alt" [title]="about.image_title" />
        }
        <span>{{ about.service_name }}</span>
        <ion-icon name="plus-square" aria-hidden="true" /><ion-icon name="minus-square" aria-hidden="true" />
      </summary>
      @if (picture() === 'opened') {
        <img [src]="about.image_src" [alt]="about.image_alt" [title]="about.image_title" />
      }
      <server-html [html]="about.service_content" from="our_services" [find_links]="true" />
      @if (about.read_more_url) {
        <ion-button fill="clear" class="flush" (click)="open(about.read_more_url)">Read More</ion-button>
      }
      @if (service().service_special_data; as special) {
        <special-card [special]="special" title="Our Service" [stands_out]="true" />
      }
    </details>
  `,
  host: { class: 'fold service', role: 'listitem' },
})
export class ServiceCard {
  readonly service = input.required<AutoService>();

  protected readonly words = computed((): Partial<ServiceWords> => this.service().service_data ?? {});
  protected readonly picture = computed(() => {
    const { image_src, display_image_when_collapsed, display_image_when_expanded } = this.words();
    if (!image_src) return 'never';
    if (to_count(display_image_when_collapsed) === 1) return 'always';
    return to_count(display_image_when_expanded) === 1 ? 'opened' : 'never';
  });

  constructor() {
    use_icons({ 'minus-square': minusSquare, 'plus-square': plusSquare });
  }

  protected readonly open = openLink;
}
