import { Component, effect, ElementRef, input, viewChild } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/** Stands below the last row while there are more, and loads them before the customer gets there. */
@Component({
  selector: 'list-end',
  imports: [IonSpinner],
  template: `
    <span #sight style="position: absolute; bottom: 0; height: 100vh; width: 1px; pointer-events: none"></span>
    <ion-spinner aria-label="Loading more" />
  `,
  host: { style: 'position: relative; display: block; padding: 16px; text-align: center' },
})
export class ListEnd {
  readonly list = input.required<{ loading(): boolean; next(): Promise<void> }>();
  private readonly sight = viewChild.required<ElementRef<HTMLElement>>('sight');

  constructor() {
    effect((on_cleanup) => {
      const list = this.list();
      if (list.loading()) return;
      // A new observer tells at once whether the end is still in sight after the rows that have just come.
      const observer = new IntersectionObserver((seen) => {
        if (seen.some(({ isIntersecting }) => isIntersecting)) void list.next();
      });
      observer.observe(this.sight().nativeElement);
      on_cleanup(() => observer.disconnect());
    });
  }
}
