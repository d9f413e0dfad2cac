/*
 * Edits the question's text directly in the given draft and tells the customer when it exceeds 500
 * characters. A cut leaves `is_text_cut` on the draft, which keeps step3 and the review from being
 * ready until the text changes or the field is opened again.
 */
import { Component, inject, input, OnInit } from '@angular/core';

import type { ContactUsState } from '../../core/drafts';
import { UiService } from '../../core/popups/ui';
import { NotesField } from '../steps/notes-field';

/** The text of a question to the shop, up to its limit. */
@Component({
  selector: 'question-field',
  imports: [NotesField],
  template: `
    <notes-field
      label="Enter Your Question"
      [limit]="500"
      [text]="draft().contact_text"
      (textChange)="set_text($event)"
      (was_cut)="say_limit()"
    />
  `,
})
export class QuestionField implements OnInit {
  readonly draft = input.required<ContactUsState>();

  private readonly ui = inject(UiService);

  ngOnInit(): void {
    // Lifts the block of an earlier cut, so a customer who accepts the shortened text can go on.
    this.draft().is_text_cut = false;
  }

  /**
   * For one input the new text arrives before the report of a cut, so the flag cleared here is set
   * again by `say_limit`. Pasting 510 characters into an empty field stores 500 and sets the flag;
   * deleting one then clears it.
   */
  protected set_text(contact_text: string): void {
    Object.assign(this.draft(), { contact_text, is_text_cut: false });
  }

  protected say_limit(): void {
    this.draft().is_text_cut = true;
    this.ui.show_error('Sorry, you have reached the character limit of a question.');
  }
}
