import { afterNextRender, Directive, ElementRef, inject, input, signal } from '@angular/core';
import { defineCustomElement as define_spinner } from '@ionic/core/components/ion-spinner.js';

import { UiService } from '../popups/ui';

/**
 * Runs a button's action. Until it has ended, the button shows a spinner and ignores taps, so nothing is sent or paid
 * twice. The enter key also runs the action of a form's submit button.
 */
@Directive({
  selector: 'ion-button[run]',
  host: { '(click)': 'start()', '[attr.aria-busy]': 'running() || null' },
})
export class Run {
  readonly run = input.required<() => Promise<unknown>>();

  protected readonly running = signal(false);
  private readonly ui = inject(UiService);
  private readonly button = inject<ElementRef<HTMLIonButtonElement>>(ElementRef).nativeElement;

  constructor() {
    define_spinner();
    afterNextRender(() => this.listen_to_form());
  }

  private listen_to_form(): void {
    const { type, form } = this.button;
    if (type !== 'submit') return;
    const owner = form instanceof HTMLFormElement ? form : this.button.closest('form');
    owner?.addEventListener('submit', (event) => {
      event.preventDefault();
      void this.start();
    });
  }

  protected async start(): Promise<void> {
    if (this.running()) return;
    this.ui.dismiss_last_error();
    this.running.set(true);
    const spinner = document.createElement('ion-spinner');
    // The button's `aria-busy` already says it.
    spinner.ariaHidden = 'true';
    // Not by a binding, which would follow a frame later: the button would jump.
    this.button.classList.add('waiting');
    this.button.prepend(spinner);
    try {
      await this.run()();
    } finally {
      // The same tap also submits the button's form, perhaps only after a short action has ended.
      await new Promise((later) => setTimeout(later));
      spinner.remove();
      this.button.classList.remove('waiting');
      this.running.set(false);
    }
  }
}
