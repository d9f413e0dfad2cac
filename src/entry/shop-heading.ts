/*
 * Shows up to three texts from the shop's details above a home page. The holiday notice is
 * rendered as markup from the server, while the slogan and the title are plain text. If neither of
 * those two is to be shown, their whole bar is left out.
 */
import { Component, computed, inject } from '@angular/core';

import { CommonService } from '../core/common';
import { ServerHtml } from '../core/markup/server-html';

/** The heading of the home pages: the notice for a holiday, the shop's slogan and title. */
@Component({
  selector: 'shop-heading',
  imports: [ServerHtml],
  template: `
    @if (common.shop_info.shop_n_holiday_status?.holiday_status; as notice) {
      <div class="holiday-bar"><server-html [html]="notice" /></div>
    }
    @if (slogan() || title()) {
      <div class="heading-bar">
        @if (slogan()) {
          <p class="slogan">{{ slogan() }}</p>
        }
        @if (title()) {
          <h1>{{ title() }}</h1>
        }
      </div>
    }
  `,
})
export class ShopHeading {
  protected readonly common = inject(CommonService);

  /**
   * The slogan and the title have separate switches, so a shop can publish one without the other.
   * A switch has to be exactly '1'.
   */
  protected readonly slogan = computed(() => {
    const { slogan, slogan_publish_for_app } = this.common.shop_info;
    return slogan_publish_for_app === '1' ? slogan : '';
  });
  protected readonly title = computed(() => {
    const { h1_title, h1_title_publish_for_app } = this.common.shop_info;
    return h1_title_publish_for_app === '1' ? h1_title : '';
  });
}
