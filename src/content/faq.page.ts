/*
 * Shows the FAQ list inside the page frame, whose refresh reloads the list component through the
 * template reference faqs.
 */
import { Component } from '@angular/core';

import { AppPage } from '../frames/app-page';
import { FaqList } from './shared/faq-list';

@Component({
  selector: 'app-faq',
  imports: [AppPage, FaqList],
  template: `
    <app-page title="FAQ" look="on-cover" refresh_text="Refresh FAQ List" [refresh]="() => faqs.reload()">
      <faq-list #faqs from="faq_page" />
    </app-page>
  `,
})
export class FaqPage {}
