import { Component, computed, input } from '@angular/core';

import { cached_record } from '../core/cache/cached-record';
import { ServerHtml } from '../core/markup/server-html';
import { closes } from '../core/popups/sheets';
import { AppSheet } from '../core/views/app-sheet';
import { RecordOf } from '../core/views/record.directive';
import { next_steps, NextStep } from './shared/next-steps';

/** The shop's legal texts, by the dialog's name in the table of dialogs. */
const texts: Record<string, readonly [title: string, field: 'privacy_data' | 'subscription_terms']> = {
  PrivacyPolicyPage: ['Privacy Policy', 'privacy_data'],
  TermsServicePage: ['Terms of service', 'subscription_terms'],
};

/** Shows the privacy policy or the terms of service. Some links in the text close the dialog and open another page. */
@Component({
  selector: 'app-legal-text',
  imports: [AppSheet, RecordOf, ServerHtml],
  template: `
    <app-sheet [title]="about()[0]" [refresh]="() => text.reload()">
      <ng-container *record="let markup of text">
        <div class="section"><server-html [html]="markup" [marks]="next_steps" (clicked)="follow_mark($event)" /></div>
      </ng-container>
    </app-sheet>
  `,
})
export default class LegalTextDialog {
  /** The dialog's name in the table of dialogs. */
  readonly dialog = input.required<string>();

  readonly close = closes<NextStep>();
  protected readonly next_steps = next_steps;

  protected readonly about = computed(() => texts[this.dialog()]!);
  protected readonly text = cached_record(() => {
    const field = this.about()[1];
    return {
      cache: field,
      action: 'get_privacy_n_terms_of_use',
      send: null,
      read: ({ data }) => legible(data?.[field] ?? ''),
    };
  });

  protected follow_mark({ clicktype }: DOMStringMap): void {
    this.close(clicktype as NextStep);
  }
}

/** Decodes the form-encoded text. Returns null if that fails, so that the cached text stays. */
function legible(text: string): string | null {
  try {
    return decodeURIComponent(text.replaceAll('+', ' '));
  } catch {
    return null;
  }
}
