/*
 * Offers a list of actions that depends on the shop's settings and on the sign-in, then runs the
 * chosen one. Each entry carries a function as its value, so `open` needs no lookup from text to
 * action. Directions and payment take one more decision, in methods of their own. Both bottom bars
 * get this class through a dynamic import.
 */
import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import type { Address } from '../../core/pages/page-row';
import { Pages } from '../../core/pages/pages';
import { UiService } from '../../core/popups/ui';

/**
 * The actions of the tab "More". Members have more of them, and the back arrow of the page that opens leads back here.
 */
@Service()
export class MoreActions {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  async open(): Promise<void> {
    const { common, events } = this;
    const shop = common.shop_info;
    // Payment needs both settings. A missing one counts as off.
    const can_pay = !!shop.is_payment_integration_done && !!shop.is_invoices_enable;
    // An entry whose condition fails is `false` instead of an object, so a shop without a
    // `service_hour_title` passes `false` in that place. The list is built anew at each call and
    // so follows a sign-in or changed settings.
    const action = await this.ui.choose<() => unknown>([
      { text: 'Store Info', value: () => events.publish('OPEN_MODEL:store_info') },
      !!shop.service_hour_title && {
        text: shop.service_hour_title,
        value: () => events.publish('OPEN_MODEL:shop_hours', {}),
      },
      !!shop.appointment_button_title && {
        text: shop.appointment_button_title,
        value: () => events.publish('OPEN_SCHEDULE_STEPS'),
      },
      { text: 'Get Directions', value: () => this.get_directions() },
      {
        text: 'Ask Question',
        value: () => events.publish('OPEN_CONTACT_US_STEPS', { type: 'question' }),
      },
      {
        text: 'Request Quote',
        value: () => events.publish('OPEN_CONTACT_US_STEPS', { type: 'quote' }),
      },
      can_pay && { text: 'Make Payment', value: () => this.make_payment() },
      common.signed_in &&
        !!shop.is_show_activate_code_menu && {
          text: 'Activate Promo Code',
          value: () => this.pages.go('/activate-code', {}, { return_here: true }),
        },
    ]);
    // Without a choice there is no function to run. The result isn't awaited, so `open` ends
    // before a page that it opens is ready.
    action?.();
  }

  private get_directions(): void {
    if (this.common.has_drop_off_locations) this.events.publish('OPEN_MODEL:choose_drop_off_location');
    else this.events.publish('gotoDirections', {});
  }

  /**
   * A guest goes straight to the new payment. A member first chooses between that and the open
   * invoices, and can return here from either.
   */
  private async make_payment(): Promise<void> {
    if (!this.common.signed_in) {
      await this.pages.go('/create-invoice');
      return;
    }
    const path = await this.ui.choose<Address>([
      { text: 'Make Payment', value: '/create-invoice' },
      { text: 'Select Open Invoice', value: '/invoice-list' },
    ]);
    if (!path) return;
    const invoice_list_status = path === '/invoice-list' ? 'open' : '';
    await this.pages.go(path, { invoice_list_status }, { return_here: true });
  }
}
