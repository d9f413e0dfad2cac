/*
 * Shows the vehicles as a single choice, followed by a heading and a list of other ways to go on.
 * While there are no vehicles and `loading` is set, placeholder rows take their place; the other
 * options are there in each state. The component keeps no choice of its own: `chosen` is bound
 * through to the parent, and a tap on another option is only emitted, for the parent to act on.
 */
import { Component, input, model, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';

import { use_icons } from '../../core/look/icons';
import { use_styles } from '../../core/look/styles';
import { PlaceholderRows } from '../../core/views/placeholder-rows';
import cars from '../../theme/cars.css';
import { Choice, OneOf } from './one-of';

/** Lets the member choose one of the vehicles, or another way to name one. */
@Component({
  selector: 'vehicle-offer',
  imports: [IonIcon, IonItem, IonLabel, IonList, OneOf, PlaceholderRows],
  template: `
    @if (vehicles()?.length) {
      <one-of class="top-module-class" [head]="head()" [choices]="vehicles()!" [(chosen)]="chosen" />
      <h2 class="or">{{ or() }}</h2>
    } @else if (loading()) {
      <placeholder-rows />
    }
    <ion-list>
      @for (option of other_options(); track option[0]) {
        <ion-item button [detail]="false" (click)="other_option.emit(option[0])">
          <ion-icon [name]="option[2]" aria-hidden="true" slot="start" />
          <ion-label
            ><h2>{{ option[1] }}</h2></ion-label
          >
          <ion-icon name="caret-right" aria-hidden="true" slot="end" />
        </ion-item>
      }
    </ion-list>
  `,
})
export class VehicleOffer<Option extends string> {
  readonly head = input.required<string>();
  /**
   * Undefined and an empty list look the same, and both hide `head` and `or`. Vehicles that are
   * present win over `loading`, so loading again doesn't replace them with placeholders.
   */
  readonly vehicles = input.required<readonly Choice[] | undefined>();
  readonly loading = input(false);
  readonly chosen = model.required<string>();
  /** The heading between the vehicles and the other options. */
  readonly or = input.required<string>();
  /**
   * The first element is both the value emitted and the key of the row, so it should be distinct
   * within the list. The icon has to be registered elsewhere; only the caret is registered here.
   */
  readonly other_options = input.required<readonly (readonly [option: Option, text: string, icon: string])[]>();
  readonly other_option = output<Option>();

  constructor() {
    use_icons({ 'caret-right': caretRight });
    use_styles(cars);
  }
}
