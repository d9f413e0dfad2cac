import { Directive, ElementRef, inject, input } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';

/**
 * Reloads the content when the user pulls it down. Where the whole page scrolls (`app.css`), they can only pull at its
 * top: further down, the refresher would take each swipe back up for a pull.
 */
@Directive({
  selector: 'ion-refresher[refresh]',
  host: {
    '(document:pointerdown)': 'allow_at_top()',
    '(ionPull)': 'make_room()',
    '(ionPullEnd)': 'element.classList.remove("has-room")',
    '(ionRefresh)': 'pull($event)',
  },
})
export class Refresh {
  readonly refresh = input.required<() => Promise<unknown>>();

  protected readonly element = inject<ElementRef<HTMLIonRefresherElement>>(ElementRef).nativeElement;

  protected allow_at_top(): void {
    this.element.disabled = this.element.closest('.ion-page')!.scrollTop > 0;
  }

  /** On an iPhone the refresher lies over the content, so its text waits until there is room above the first line. */
  protected async make_room(): Promise<void> {
    const progress = await this.element.getProgress();
    this.element.classList.toggle('has-room', progress > 0.4);
  }

  protected async pull(event: RefresherCustomEvent): Promise<void> {
    await this.refresh()();
    await event.target.complete();
  }
}
