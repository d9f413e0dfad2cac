/*
 * Wraps a projected list item so that swiping it uncovers one action: undo if it is done, mark if
 * it isn't, none while `is_done` is null. A tap first closes the row and then emits, so the row
 * isn't left open while the parent works. The row changes nothing itself; the parent handles the
 * output and passes in the new `is_done`.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import arrowUUpLeft from '@phosphor-icons/core/regular/arrow-u-up-left.svg';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';

import { use_icons } from '../core/look/icons';

/** A row that the member can swipe to mark it as done, or to undo that. */
@Component({
  selector: 'done-row',
  imports: [IonIcon, IonItemOption, IonItemOptions, IonItemSliding],
  template: `
    <ion-item-sliding #sliding>
      <ng-content />
      <ion-item-options side="end">
        @if (is_done()) {
          <ion-item-option color="danger" (click)="sliding.close(); undo.emit()">
            <ion-icon name="arrow-u-up-left" aria-hidden="true" slot="top" />
            <span>Undo<br />{{ words()[1] }}</span>
          </ion-item-option>
        } @else if (is_done() === false) {
          <ion-item-option color="success" (click)="sliding.close(); mark.emit()">
            <ion-icon name="check-circle" aria-hidden="true" slot="top" />
            <span>Mark As<br />{{ words()[0] }}</span>
          </ion-item-option>
        }
      </ion-item-options>
    </ion-item-sliding>
  `,
})
export class DoneRow {
  /** null: it can't be changed yet. */
  readonly is_done = input.required<boolean | null>();
  /**
   * The second line of each button: the first word goes under "Mark As", the second under "Undo".
   */
  readonly words = input.required<readonly [mark: string, undo: string]>();
  /**
   * Carries no data, so the parent has to know from its own template which row it came from.
   */
  readonly mark = output();
  readonly undo = output();

  constructor() {
    // Both icons are needed up front, since a row can switch between its two actions.
    use_icons({ 'arrow-u-up-left': arrowUUpLeft, 'check-circle': checkCircle });
  }
}
