import { Component, inject } from '@angular/core';

import { CommonService } from '../../core/common';
import { EmptyState } from '../../core/views/empty-state';
import { AppPage } from '../../frames/app-page';

/** Stands in for a page that isn't built yet, with the bars that it will have. */
@Component({
  selector: 'app-unbuilt',
  imports: [AppPage, EmptyState],
  template: `
    <app-page [title]="title">
      <empty-state title="This page isn’t ready yet" text="It will open here soon." />
    </app-page>
  `,
})
export class UnbuiltPage {
  /** "SaveMileageTourStepPage" becomes "Save Mileage Tour Step". */
  protected readonly title = inject(CommonService)
    .current_page_name.replace(/Page$/, '')
    .replace(/([a-z\d])([A-Z])/g, '$1 $2');
}
