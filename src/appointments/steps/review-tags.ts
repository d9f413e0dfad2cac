/*
 * Shows the reasons or services picked for a request as name tags, with a notes field below that
 * writes back to the parent through the two-way `notes` model. The tags can't be changed here: the
 * Edit button just emits `edit`, and the parent decides what opens.
 */
import { Component, computed, inject, input, model, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { CommonService } from '../../core/common';
import type { ChosenTag } from '../../core/drafts';
import { NotesField } from './notes-field';
import { offered_tags, tag_words, TagKind } from './tags';

/** The chosen reasons or services on a review. The customer can edit the notes here. */
@Component({
  selector: 'review-tags',
  imports: [IonButton, NotesField],
  template: `
    <div class="card-foot">
      <h2 class="card-title">{{ title() }}</h2>
      @if (can_choose()) {
        <ion-button fill="clear" [attr.aria-label]="'Edit ' + title()" (click)="edit.emit()">Edit</ion-button>
      }
    </div>
    @if (tags().length) {
      <p class="tags">
        @for (tag of by_name(); track tag.id) {
          <span class="tag">{{ tag.name }}</span>
        }
      </p>
    }
    <notes-field [label]="notes_label()" [(text)]="notes" />
  `,
  host: { class: 'section form' },
})
export class ReviewTags {
  readonly kind = input.required<TagKind>();
  readonly title = input.required<string>();
  readonly tags = input.required<ChosenTag[]>();
  readonly notes = model.required<string>();
  readonly edit = output();

  private readonly common = inject(CommonService);

  /**
   * With nothing of this kind on offer there is nothing to pick, so the Edit button is left out;
   * the notes stay editable.
   */
  protected readonly can_choose = computed(() => offered_tags(this.kind(), this.common.shop_info).length > 0);
  protected readonly notes_label = computed(() => tag_words[this.kind()].notes);
  /**
   * Sorts a copy, because sort works in place and would reorder the parent's array. An empty name
   * counts as 1: '' against 'Brakes' gives 1 - 0 = 1 and goes after it.
   */
  protected readonly by_name = computed(() =>
    // Tags without a name are last.
    [...this.tags()].sort((one, other) => +!one.name - +!other.name || one.name.localeCompare(other.name)),
  );
}
