/*
 * Draws a toggle button for each tag that the shop offers, or only the question when there are
 * none. The component keeps no choice of its own: `choice` says which tags are chosen and takes
 * the clicks through `toggle`. Its record drives `*record`, which hands the loaded visit to the
 * template.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';

import { use_icons } from '../core/look/icons';
import { RecordOf } from '../core/views/record.directive';
import type { TagChoice } from './tag-choice';

/** The shop's tags. A visit can have any number of them. */
@Component({
  selector: 'tag-buttons',
  imports: [IonButton, IonIcon, RecordOf],
  template: `
    <div class="section" *record="let visit of choice().record">
      <h2 class="question">Label Your Visit With Helpful Tags</h2>
      @if (visit.tags_data.length) {
        <h3 class="list-head" id="tags">SELECT ALL THAT APPLY</h3>
        <div class="choices" role="group" aria-labelledby="tags">
          @for (tag of visit.tags_data; track tag.id) {
            @let is_chosen = choice().is_chosen(tag);
            <ion-button [class.selected]="is_chosen" [attr.aria-pressed]="is_chosen" (click)="choice().toggle(tag)">
              <ion-icon name="check-circle" aria-hidden="true" slot="start" />{{ tag.tag_name }}
            </ion-button>
          }
        </div>
      }
    </div>
  `,
})
export class TagButtons {
  /**
   * The sheet or page around it holds the same object, so a click here also updates the `ready`
   * that enables its Done button.
   */
  readonly choice = input.required<TagChoice>();

  constructor() {
    use_icons({ 'check-circle': checkCircle });
  }
}
