/*
 * Draws the bar over a single recall or interval and offers at most one action, depending on
 * `is_done`: undo for true, mark for false and nothing for null. The bar keeps no state and saves
 * nothing. The page passes the two actions in as functions, the `Run` directive gets them from the
 * template, and the button changes when the page supplies a new `is_done`.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import arrowUUpLeft from '@phosphor-icons/core/regular/arrow-u-up-left.svg';
import caretLeft from '@phosphor-icons/core/regular/caret-left.svg';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';

import { BackButton } from '../core/pages/back-button';
import { use_icons } from '../core/look/icons';
import { Run } from '../core/views/run.directive';

/** The bar above a recall or a maintenance interval: the back button, and the button that marks it as done. */
@Component({
  selector: 'done-bar',
  imports: [IonButton, IonButtons, IonIcon, IonTitle, IonToolbar, Run],
  template: `
    <ion-toolbar class="secondary">
      <ion-buttons slot="start">
        <ion-button fill="clear" (click)="back_button.go_back()">
          <ion-icon name="caret-left" aria-hidden="true" slot="start" />{{ back() }}
        </ion-button>
      </ion-buttons>
      @if (recall_number()) {
        <ion-title size="small" role="heading" aria-level="1">
          <span class="sr-only">Recall</span> #{{ recall_number() }}
        </ion-title>
      }
      <ion-buttons slot="end">
        @if (is_done()) {
          <ion-button fill="clear" [run]="undo()">
            <ion-icon name="arrow-u-up-left" aria-hidden="true" slot="start" />Undo
          </ion-button>
        } @else if (is_done() === false) {
          <ion-button fill="clear" [run]="mark()">
            <ion-icon name="check-circle" aria-hidden="true" slot="start" class="good" />{{ mark_label() }}
          </ion-button>
        }
      </ion-buttons>
    </ion-toolbar>
  `,
})
export class DoneBar {
  /**
   * Just the label. Where the button leads is up to `BackButton`.
   */
  readonly back = input.required<string>();
  /** The title of a recall. An interval has its own below the bar. */
  readonly recall_number = input('');
  /** null: it can't be changed yet. */
  readonly is_done = input.required<boolean | null>();
  /**
   * The wording for marking comes from the page, while "Undo" is fixed in the template.
   */
  readonly mark_label = input.required<string>();
  /**
   * An input that holds a function, not an output, so `Run` gets the promise of the work. In the
   * template `mark()` merely reads the signal and yields the function; it doesn't start the
   * action.
   */
  readonly mark = input.required<() => Promise<unknown>>();
  readonly undo = input.required<() => Promise<unknown>>();

  /**
   * Not private, because the template calls it.
   */
  protected readonly back_button = inject(BackButton);

  constructor() {
    // Covers both states of the action button, as `is_done` can change while the bar is open.
    use_icons({ 'arrow-u-up-left': arrowUUpLeft, 'caret-left': caretLeft, 'check-circle': checkCircle });
  }
}
