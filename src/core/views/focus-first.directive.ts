import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/**
 * Puts the cursor into the first empty field of a form, without scrolling. It skips `optional` fields, and fields in a
 * group: those are for extras that the customer may not want to add.
 */
@Directive({ selector: 'form[focus-first]' })
export class FocusFirst {
  private readonly form = inject<ElementRef<HTMLFormElement>>(ElementRef).nativeElement;

  constructor() {
    afterNextRender(() => void this.focus());
  }

  private async focus(): Promise<void> {
    for (const field of this.form.querySelectorAll<HTMLIonInputElement>(
      "ion-input:not([optional], [role='group'] *)",
    )) {
      const input = await field.getInputElement();
      if (input.value || input.readOnly || input.disabled) continue;
      input.focus({ preventScroll: true });
      return;
    }
  }
}
