/*
 * Wraps the form for a new card in a page of its own, whose Save button is enabled by the form's
 * `ready` and runs the form's own `save`.
 */
import { Component, inject, input } from '@angular/core';
import floppyDisk from '@phosphor-icons/core/regular/floppy-disk.svg';

import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { StepPage } from '../frames/step-page';
import { NewCardForm } from './shared/new-card-form';

@Component({
  selector: 'app-save-card',
  imports: [NewCardForm, StepPage],
  template: `
    <step-page
      title="Add New Card"
      next_label="Save"
      next_icon="floppy-disk"
      [ready]="form.ready()"
      [next]="() => save(form)"
    >
      <new-card-form #form [during_payment]="show_when_payment_step() === '1'" />
    </step-page>
  `,
})
export class SaveCardPage {
  /**
   * Only the text "1" counts as yes; an absent value or "true" counts as no.
   */
  readonly show_when_payment_step = input<string>();

  private readonly pages = inject(Pages);

  constructor() {
    use_icons({ 'floppy-disk': floppyDisk });
  }

  protected async save(form: NewCardForm): Promise<void> {
    // A save without a result stays on this page, so the entries can be corrected.
    if (await form.save()) await this.pages.go('/payment-method');
  }
}
