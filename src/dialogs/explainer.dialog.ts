/*
 * Draws any of the explaining dialogs from its entry in the explainers table, so a new one needs
 * data rather than a new component. The dialog input picks the entry, and the template shows just
 * the parts which that entry has, in a fixed order: text, features, steps, offer. The heading and
 * its icon sit inside the text block, so an entry with a heading but no text would show neither.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import calendarBlank from '@phosphor-icons/core/regular/calendar-blank.svg';
import chats from '@phosphor-icons/core/regular/chats.svg';
import envelopeSimple from '@phosphor-icons/core/regular/envelope-simple.svg';
import gauge from '@phosphor-icons/core/regular/gauge.svg';
import gift from '@phosphor-icons/core/regular/gift.svg';
import star from '@phosphor-icons/core/regular/star.svg';
import tag from '@phosphor-icons/core/regular/tag.svg';
import userCircle from '@phosphor-icons/core/regular/user-circle.svg';
import usersThree from '@phosphor-icons/core/regular/users-three.svg';
import wrench from '@phosphor-icons/core/regular/wrench.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { AppSheet } from '../core/views/app-sheet';
import { explainers } from './explainers';
import { NumberedSteps } from './numbered-steps';
import { OfferCard } from './shared/offer-card';

/** The dialogs that explain the app, one of the shop's programs or a field. */
@Component({
  selector: 'app-explainer',
  imports: [AppSheet, IonIcon, IonItem, IonLabel, IonList, NumberedSteps, OfferCard],
  template: `
    @let about = explainer();
    <app-sheet [title]="about.title" look="on-cover">
      @if (about.text) {
        <div class="section">
          @if (about.heading) {
            <h2 class="card-value">{{ about.heading }}<ion-icon [name]="about.icon" aria-hidden="true" /></h2>
          }
          <p class="quiet">{{ about.text }}</p>
        </div>
      }
      @if (about.features) {
        <ion-list>
          @for (feature of about.features; track feature) {
            <ion-item>
              <ion-icon [name]="feature[0]" aria-hidden="true" slot="start" />
              <ion-label>{{ feature[1] }}</ion-label>
            </ion-item>
          }
        </ion-list>
      }
      @if (about.steps) {
        <numbered-steps [steps]="about.steps(common.shop_info)" />
      }
      @if (about.offer) {
        <offer-card [offer]="about.offer" />
      }
    </app-sheet>
  `,
})
export default class ExplainerDialog {
  /** The dialog's name in the table of dialogs. */
  readonly dialog = input.required<string>();

  /**
   * The template passes its shop_info to the steps, since some of their texts depend on the shop's
   * data.
   */
  protected readonly common = inject(CommonService);
  /**
   * The name must be a key of the table. The assertion does no check, so an unknown name gives
   * undefined and the template fails on reading the title.
   */
  protected readonly explainer = computed(() => explainers[this.dialog()]!);

  /**
   * Registers the icons that the table refers to by name. An entry that uses another icon needs it
   * added here too, under the same name.
   */
  constructor() {
    use_icons({
      'calendar-blank': calendarBlank,
      chats,
      'envelope-simple': envelopeSimple,
      gauge,
      gift,
      star,
      tag,
      'user-circle': userCircle,
      'users-three': usersThree,
      wrench,
    });
  }
}
