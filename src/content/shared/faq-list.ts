import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import minusSquare from '@phosphor-icons/core/regular/minus-square.svg';
import plusSquare from '@phosphor-icons/core/regular/plus-square.svg';

import { cached_list } from '../../core/cache/cached-list';
import { use_icons } from '../../core/look/icons';
import { list_of } from '../../core/cache/cache';
import { ServerHtml } from '../../core/markup/server-html';
import { use_styles } from '../../core/look/styles';
import { ListRows } from '../../core/views/list-rows';
import shop from '../../theme/shop.css';
import type { FaqItem } from '../actions';

export const faqs = list_of<FaqItem>('faq_list_data');

/** The shop's questions. A tap shows the answer, and closes the one that was open. */
@Component({
  selector: 'faq-list',
  imports: [IonIcon, ListRows, ServerHtml],
  template: `
    <list-rows [list]="list" none="No FAQ added at this time." [in_columns]="true">
      <ng-template let-faq>
        <div class="fold" role="listitem">
          <details name="faq">
            <summary>
              {{ faq.question }}
              <ion-icon name="plus-square" aria-hidden="true" /><ion-icon name="minus-square" aria-hidden="true" />
            </summary>
            <server-html [html]="faq.html" [from]="from()" [find_links]="true" />
          </details>
        </div>
      </ng-template>
    </list-rows>
  `,
})
export class FaqList {
  /** "faq_popup" or "faq_page": where a link to the shop's own site was tapped. */
  readonly from = input.required<string>();

  protected readonly list = cached_list(() => ({
    list: faqs,
    action: 'get_autofaq',
    rows: 'faq_list_data',
  }));

  constructor() {
    use_styles(shop);
    use_icons({ 'minus-square': minusSquare, 'plus-square': plusSquare });
  }

  reload(): Promise<unknown> {
    return this.list.reload();
  }
}
