import { Component } from '@angular/core';

import { AppSheet } from '../../core/views/app-sheet';
import { EmptyState } from '../../core/views/empty-state';

/** Stands in for a dialog that isn't built yet. */
@Component({
  selector: 'app-unbuilt-dialog',
  imports: [AppSheet, EmptyState],
  template: `
    <app-sheet>
      <empty-state title="This isn’t ready yet" text="It will open here soon." />
    </app-sheet>
  `,
})
export class UnbuiltDialog {}
