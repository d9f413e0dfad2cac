import { Component, computed, effect, ElementRef, inject, input, signal } from '@angular/core';

/**
 * Shows which slide of a slider is in sight. A tap on a dot opens its slide; the keyboard scrolls the slider itself.
 */
@Component({
  selector: 'slide-dots',
  template: `
    @for (dot of dots(); track dot) {
      <i [class.on]="dot === current()"></i>
    }
  `,
  host: { class: 'pagination', 'aria-hidden': 'true', '(click)': 'show($event.target)' },
})
export class SlideDots {
  readonly slider = input.required<HTMLElement>();
  readonly count = input.required<number>();

  protected readonly dots = computed(() => [...Array(this.count()).keys()]);
  protected readonly current = signal(0);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    effect((on_cleanup) => {
      const slider = this.slider();
      const follow = () => this.current.set(Math.round(slider.scrollLeft / this.step(slider)) || 0);
      slider.addEventListener('scroll', follow, { passive: true });
      on_cleanup(() => slider.removeEventListener('scroll', follow));
    });
  }

  protected show(dot: EventTarget | null): void {
    const index = [...this.element.children].indexOf(dot as Element);
    if (index >= 0) this.slider().scrollTo({ left: index * this.step(this.slider()) });
  }

  /** The distance between two slides. The last one may not reach the start, so the whole distance is divided. */
  private step({ scrollWidth, clientWidth }: HTMLElement): number {
    return (scrollWidth - clientWidth) / (this.count() - 1);
  }
}
