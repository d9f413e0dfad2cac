import { Component, ElementRef, input, viewChild } from '@angular/core';

import { AppSheet } from '../views/app-sheet';

const largest = 5;

/** One picture on the whole screen. Two fingers or a tap enlarge it, and one finger then moves it about. */
@Component({
  selector: 'app-view-image',
  imports: [AppSheet],
  template: `
    <app-sheet name="Picture">
      @if (image_url()) {
        <div #frame class="view-image" (touchstart)="start_pinch($event)" (touchmove)="pinch($event)">
          <button type="button" aria-label="Enlarge, or show the whole picture" (click)="toggle($event)">
            <img #picture [src]="image_url()" alt="" />
          </button>
        </div>
      }
    </app-sheet>
  `,
})
export class ViewImagePage {
  readonly image_url = input('');

  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');
  private readonly picture = viewChild.required<ElementRef<HTMLElement>>('picture');
  private scale = 1;
  /** The scale and the distance between the fingers when the pinch began. */
  private pinch_start = { scale: 1, distance: 1 };

  protected toggle({ clientX, clientY }: MouseEvent): void {
    this.enlarge(this.scale > 1 ? 1 : 2.5, clientX, clientY);
  }

  protected start_pinch({ touches }: TouchEvent): void {
    if (touches.length === 2) this.pinch_start = { scale: this.scale, distance: fingers(touches).distance };
  }

  protected pinch(event: TouchEvent): void {
    if (event.touches.length !== 2) return;
    event.preventDefault();
    const { distance, x, y } = fingers(event.touches);
    this.enlarge((this.pinch_start.scale * distance) / this.pinch_start.distance, x, y);
  }

  /** Keeps the part of the picture that is at this point of the screen in its place. */
  private enlarge(scale: number, x: number, y: number): void {
    const frame = this.frame().nativeElement;
    const picture = this.picture().nativeElement;
    const before = picture.getBoundingClientRect();
    const whole = before.width / this.scale;
    this.scale = Math.min(Math.max(scale, 1), largest);
    picture.style.cssText = this.scale > 1 ? `width: ${whole * this.scale}px; max-width: none; max-height: none` : '';
    const after = picture.getBoundingClientRect();
    const growth = after.width / before.width;
    frame.scrollBy(after.left - x + (x - before.left) * growth, after.top - y + (y - before.top) * growth);
  }
}

function fingers([one, other]: TouchList): { distance: number; x: number; y: number } {
  return {
    distance: Math.hypot(one!.clientX - other!.clientX, one!.clientY - other!.clientY),
    x: (one!.clientX + other!.clientX) / 2,
    y: (one!.clientY + other!.clientY) / 2,
  };
}
