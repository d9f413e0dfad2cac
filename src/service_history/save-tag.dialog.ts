/*
 * Lets the member choose tags for a visit in a sheet. `tag_choice` holds the record and the chosen
 * tags, `tag-buttons` edits them, and Done is disabled until `ready()` is true. Done then runs
 * `save`, which closes the sheet on success.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { closes } from '../core/popups/sheets';
import { AppSheet } from '../core/views/app-sheet';
import { Run } from '../core/views/run.directive';
import type { RecordKey } from './service-record';
import { TagButtons } from './tag-buttons';
import { tag_choice } from './tag-choice';

/** Tags a visit. */
@Component({
  selector: 'app-save-tag',
  imports: [AppSheet, IonButton, Run, TagButtons],
  template: `
    <app-sheet full_height title="Tag">
      <tag-buttons [choice]="choice" />
      <div footer class="sheet-foot">
        <ion-button expand="block" [disabled]="!choice.ready()" [run]="() => save()">Done</ion-button>
      </div>
    </app-sheet>
  `,
})
export class SaveTagDialog {
  readonly of = input.required<RecordKey>();
  readonly close = closes();

  protected readonly choice = tag_choice(() => this.of());

  protected async save(): Promise<void> {
    // When the visit isn't loaded or the request fails, the sheet stays open with the chosen tags
    // still in it.
    if (await this.choice.save()) this.close();
  }
}
