import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/**
 * Connects an `ion-toggle` with a setting. When a change is refused or cancelled, the toggle goes back to the setting.
 */
@Directive({ selector: 'ion-toggle[on]', host: { '(ionChange)': 'change()' } })
export class Switch {
  readonly on = input.required<boolean>();
  readonly turn = input.required<(on: boolean) => Promise<unknown>>();

  private readonly element = inject<ElementRef<HTMLIonToggleElement>>(ElementRef).nativeElement;
  private turning = false;

  constructor() {
    effect(() => (this.element.checked = this.on()));
  }

  protected async change(): Promise<void> {
    const on = this.element.checked;
    if (this.turning) {
      this.element.checked = !on;
      return;
    }
    this.turning = true;
    try {
      await this.turn()(on);
    } finally {
      this.turning = false;
      this.element.checked = this.on();
    }
  }
}
