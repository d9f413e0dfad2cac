import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** Puts the cursor into the first empty field of a form, without moving the page. */
@Directive({ selector: 'form[focus-first]' })
export class FocusFirst {
  private readonly form = inject<ElementRef<HTMLFormElement>>(ElementRef).nativeElement;

  constructor() {
    afterNextRender(() => void this.focus());
  }

  private async focus(): Promise<void> {
    for (const field of this.form.querySelectorAll('ion-input')) {
      const input = await field.getInputElement();
      if (input.value || input.readOnly || input.disabled) continue;
      input.focus({ preventScroll: true });
      return;
    }
  }
}
