import { Component, effect, ElementRef, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';

import { Run } from './run.directive';

/** Loads the next rows of a list before the customer gets to its end. After a failed load it shows a button instead. */
@Component({
  selector: 'list-end',
  imports: [IonButton, IonSpinner, Run],
  template: `
    @if (by_button() || list().failed()) {
      <ion-button fill="clear" expand="block" [run]="() => list().next()">Show More</ion-button>
    } @else {
      <span
        #sight
        style="position: absolute; height: 100vh; width: 1px; pointer-events: none"
        [style]="upwards() ? 'top: 0' : 'bottom: 0'"
      ></span>
      <ion-spinner aria-label="Loading more" style="display: block; margin: 16px auto" />
    }
  `,
  // When rows are added, the browser keeps the first visible element in place. That must be a row, never the spinner.
  host: { style: 'position: relative; display: block; overflow-anchor: none' },
})
export class ListEnd {
  readonly list = input.required<{ loading(): boolean; failed(): boolean; next(): Promise<void> }>();
  /** The next rows load only after a tap on a button. */
  readonly by_button = input(false);
  /** The next rows are added above the first one. */
  readonly upwards = input(false);
  private readonly sight = viewChild<ElementRef<HTMLElement>>('sight');

  constructor() {
    effect((on_cleanup) => {
      const list = this.list();
      const sight = this.sight()?.nativeElement;
      if (!sight || list.loading()) return;
      // A new observer reports at once whether the end is still in sight after new rows were added.
      const observer = new IntersectionObserver((seen) => {
        if (seen.some(({ isIntersecting }) => isIntersecting)) void list.next();
      });
      observer.observe(sight);
      on_cleanup(() => observer.disconnect());
    });
  }
}
