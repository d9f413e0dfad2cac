/*
 * Shows the caller's words followed by two links styled as text, and each click publishes an event
 * naming the document to open, so this line opens nothing itself.
 */
import { Component, inject, input } from '@angular/core';

import { EventsService } from '../../core/events';

@Component({
  selector: 'terms-line',
  template: `
    {{ agreed() }}
    <button class="link" type="button" (click)="events.publish('OPEN_MODEL:termsService')">Terms of Service</button> and
    <button class="link" type="button" (click)="events.publish('OPEN_MODEL:privacyPolicy')">Privacy Policy.</button>
  `,
  host: { class: 'small quiet' },
})
export class TermsLine {
  /** "By signing up, you agree to the" */
  readonly agreed = input.required<string>();

  protected readonly events = inject(EventsService);
}
