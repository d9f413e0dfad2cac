/*
 * Draws one change of a balance as a list item and leaves out the parts that are missing. What an
 * entry means was decided before, when the `Movement` was made; here its mark only picks an icon
 * and a label. The item is a button only if the movement has an `open`, which a tap then calls.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import caretCircleRight from '@phosphor-icons/core/regular/caret-circle-right.svg';
import minusCircle from '@phosphor-icons/core/regular/minus-circle.svg';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';

import { use_icons } from '../../core/look/icons';
import { LockBadge } from '../../core/views/lock-badge';
import type { Movement } from './movement';

/**
 * The values are the names under which the constructor registers the pictures. A further kind of
 * mark needs an entry here, one in `signs` and a picture in `use_icons`.
 */
const marks = { plus: 'plus-circle', minus: 'minus-circle', look: 'caret-circle-right' };
/**
 * Read out in place of the icon. An entry without a mark has no label: its icon is empty and
 * hidden from screen readers.
 */
const signs = { plus: 'Added', minus: 'Taken off', look: 'Locked' };

@Component({
  selector: 'movement-row',
  imports: [IonIcon, IonItem, IonLabel, LockBadge],
  template: `
    @if (movement(); as moved) {
      <ion-item [button]="!!moved.open" [detail]="false" (click)="moved.open?.()">
        @if (moved.mark; as mark) {
          <ion-icon
            slot="start"
            role="img"
            [name]="marks[mark]"
            [class.good]="mark === 'plus'"
            [aria-label]="signs[mark]"
          />
        } @else {
          <ion-icon slot="start" aria-hidden="true" />
        }
        <ion-label>
          <h2>
            {{ moved.amount }}
            @if (moved.stars) {
              <ion-icon name="star-fill" role="img" aria-label="stars" />
            }
            @if (moved.percentage) {
              <small>({{ moved.percentage }}%)</small>
            }
          </h2>
          <h3 class="card-foot">
            {{ moved.title }}<span>{{ moved.balance }}<lock-badge [dollars]="moved.locked" /></span>
          </h3>
          @for (line of moved.lines; track $index) {
            <p>{{ line }}</p>
          }
        </ion-label>
      </ion-item>
    }
  `,
})
export class MovementRow {
  /** The row is empty if this is undefined. */
  readonly movement = input.required<Movement | undefined>();

  /**
   * A template reaches only members of its class, so the constants are repeated here.
   */
  protected readonly marks = marks;
  protected readonly signs = signs;

  constructor() {
    use_icons({ 'caret-circle-right': caretCircleRight, 'minus-circle': minusCircle, 'plus-circle': plusCircle });
  }
}
