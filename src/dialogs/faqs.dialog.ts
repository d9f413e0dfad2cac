import { Component, inject } from '@angular/core';

import { FaqList } from '../content/shared/faq-list';
import { SessionService } from '../core/member/session';
import { AppSheet } from '../core/views/app-sheet';

@Component({
  selector: 'app-faqs',
  imports: [AppSheet, FaqList],
  template: `
    <app-sheet title="FAQ" look="on-cover" refresh_text="Refresh FAQ List" [refresh]="() => faqs.reload()">
      <faq-list #faqs from="faq_popup" />
    </app-sheet>
  `,
})
export class FaqsPage {
  constructor() {
    void inject(SessionService).get_logged_in_user_data();
  }
}
