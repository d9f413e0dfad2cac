import { Component, input, signal } from '@angular/core';

import { AppSheet } from '../views/app-sheet';

/** One picture on the whole screen. A tap enlarges it, and a finger then moves it about. */
@Component({
  selector: 'app-view-image',
  imports: [AppSheet],
  template: `
    <app-sheet>
      @if (image_url()) {
        <button
          class="view-image"
          type="button"
          [class.large]="large()"
          [attr.aria-label]="large() ? 'Show the whole picture' : 'Enlarge the picture'"
          (click)="large.set(!large())"
        >
          <img [src]="image_url()" alt="" />
        </button>
      }
    </app-sheet>
  `,
})
export class ViewImagePage {
  readonly image_url = input('');
  protected readonly large = signal(false);
}
