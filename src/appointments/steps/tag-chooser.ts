/*
 * Keeps the tags picked in two ways in one list, `chosen`, and tells them apart by `type`:
 * 'already_added' for a button, 'selected_more' for the drop-down. Both ways look the id up with
 * `find` before they add, so a tag isn't added twice. A change replaces the array through the
 * model, which refreshes the view and hands the new list to the parent. What can be picked comes
 * from the shop info for the current `kind`.
 */
import { Component, computed, inject, input, model } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import minusCircle from '@phosphor-icons/core/regular/minus-circle.svg';

import { CommonService } from '../../core/common';
import type { ChosenTag } from '../../core/drafts';
import { use_icons } from '../../core/look/icons';
import { UiService } from '../../core/popups/ui';
import { NotesField } from './notes-field';
import { offered_tags, OfferedTag, tag_words, TagKind } from './tags';

/** Lets the customer choose reasons or services: common ones as buttons, others from a list. */
@Component({
  selector: 'tag-chooser',
  imports: [IonButton, IonIcon, IonItem, IonLabel, IonList, IonSelect, IonSelectOption, NotesField],
  template: `
    @let words = texts();
    @if (common_tags().length) {
      <div>
        <h3 class="list-head">{{ words.common }}</h3>
        <div class="choices" role="group" [attr.aria-label]="words.common">
          @for (tag of common_tags(); track tag.id) {
            @let is_chosen = !!find(tag.id);
            <ion-button [class.selected]="is_chosen" [attr.aria-pressed]="is_chosen" (click)="toggle(tag)">
              <ion-icon name="check-circle" aria-hidden="true" slot="start" />{{ tag.name }}
            </ion-button>
          }
        </div>
      </div>
    }
    @if (more_tags().length || added().length) {
      <div>
        <h3 class="list-head">{{ words.more }}</h3>
        <ion-select
          interface="alert"
          [attr.aria-label]="words.add"
          [placeholder]="words.add"
          [interfaceOptions]="{ header: words.select }"
          (ionChange)="add_from($event.target)"
        >
          @for (tag of more_tags(); track tag.id) {
            <ion-select-option [value]="tag.id">{{ tag.name }}</ion-select-option>
          }
        </ion-select>
        <ion-list>
          @for (tag of added(); track tag.id) {
            <ion-item>
              <ion-label>{{ tag.name }}</ion-label>
              <ion-button
                slot="end"
                fill="clear"
                color="danger"
                [attr.aria-label]="'Remove ' + tag.name"
                (click)="remove(tag.id)"
              >
                <ion-icon name="minus-circle" aria-hidden="true" slot="icon-only" />
              </ion-button>
            </ion-item>
          }
        </ion-list>
      </div>
    }
    <notes-field [label]="words.notes" [(text)]="notes" />
  `,
  host: { class: 'form' },
})
export class TagChooser {
  readonly kind = input.required<TagKind>();
  readonly chosen = model.required<ChosenTag[]>();
  readonly notes = model.required<string>();
  /** Shows a notice when the customer chooses something from the list again. */
  readonly tells_repeats = input(false);

  private readonly common = inject(CommonService);
  private readonly ui = inject(UiService);

  protected readonly texts = computed(() => tag_words[this.kind()]);
  private readonly offered = computed(() => offered_tags(this.kind(), this.common.shop_info));
  protected readonly common_tags = computed(() => this.offered().filter(({ is_common }) => is_common === '1'));
  /**
   * offered_tags lets through only '0' and '1', so the rest here are the '0' ones. Of three tags
   * with statuses '1', '0' and '2', the first becomes a button, the second a list option, and the
   * third isn't shown.
   */
  protected readonly more_tags = computed(() => this.offered().filter(({ is_common }) => is_common !== '1'));
  /**
   * Only tags from the drop-down get a row with a remove button. One picked by its button shows as
   * pressed there, and a second tap removes it.
   */
  protected readonly added = computed(() => this.chosen().filter(({ type }) => type === 'selected_more'));

  constructor() {
    use_icons({ 'check-circle': checkCircle, 'minus-circle': minusCircle });
  }

  /**
   * Compares `id`, not `tag_id`, and ignores `type`, so a tag is found whichever way it was added.
   */
  protected find(id: string): ChosenTag | undefined {
    return this.chosen().find((tag) => tag.id === id);
  }

  protected toggle(tag: OfferedTag): void {
    if (this.find(tag.id)) this.remove(tag.id);
    else this.add(tag, 'already_added');
  }

  /**
   * Builds a new array instead of splicing the old one: a signal compares references and wouldn't
   * notice a change inside the same array. An id that isn't in the list removes nothing.
   */
  protected remove(id: string): void {
    this.chosen.update((tags) => tags.filter((tag) => tag.id !== id));
  }

  /** Adds the chosen item, and empties the field for the next one. */
  protected add_from(select: HTMLIonSelectElement): void {
    // An empty or unknown value matches no tag and ends the method here, so clearing the field
    // can't add anything.
    const tag = this.more_tags().find(({ id }) => id === select.value);
    if (!tag) return;
    // Clears the field only after the current event has been handled. Without the reset, the
    // select would keep its value, and picking the same item again would be no change and raise no
    // ionChange: a tag removed from the rows below couldn't be picked again straight away.
    setTimeout(() => (select.value = null));
    // A repeat leaves `chosen` as it is, with or without the notice.
    if (!this.find(tag.id)) this.add(tag, 'selected_more');
    else if (this.tells_repeats()) void this.ui.show_alert('This item is already selected');
  }

  /**
   * Copies the fields by name, so `is_common` stays out of the draft. New tags go to the end,
   * which keeps the rows in the order of picking; in_groups regroups them by `type` for sending.
   */
  private add({ id, tag_id, name }: OfferedTag, type: ChosenTag['type']): void {
    this.chosen.update((tags) => [...tags, { id, tag_id, name, type }]);
  }
}
