/*
 * Ties the parts of the check-out together: it offers the tabs, holds what the rebate tab must not
 * lose, and opens the last step. The offered tabs are derived from the shop's and the member's
 * data, and the visible tab from these and the member's choice. The ids of redeemed rebates
 * collect in one signal, which is handed to the last step. Opening the dialog also starts a reload
 * of the member's data.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import creditCard from '@phosphor-icons/core/regular/credit-card.svg';
import signOut from '@phosphor-icons/core/regular/sign-out.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { SessionService } from '../core/member/session';
import { closes, Sheets } from '../core/popups/sheets';
import { AppSheet } from '../core/views/app-sheet';
import { StarBadge } from '../core/views/star-badge';
import { CheckOutCoupons } from './check-out-coupons';
import { CheckOutMembership } from './check-out-membership';
import { CheckOutRebate } from './check-out-rebate';

type Tab = 'membership' | 'rebate' | 'coupons';

/** Opened at the shop's counter: the member shows the membership, redeems rebate and coupons, and checks out. */
@Component({
  selector: 'app-check-out-vehicle',
  imports: [
    AppSheet,
    CheckOutCoupons,
    CheckOutMembership,
    CheckOutRebate,
    IonButton,
    IonButtons,
    IonIcon,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    IonToolbar,
    StarBadge,
  ],
  templateUrl: './check-out.dialog.html',
})
export class CheckOutVehiclePage {
  readonly close = closes();

  protected readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly session = inject(SessionService);
  private readonly sheets = inject(Sheets);
  /**
   * Undefined while the coupons tab isn't rendered. `refresh` then reloads the member's data only.
   */
  private readonly coupons_tab = viewChild(CheckOutCoupons);

  protected readonly is_pay_option_btn_open = signal(false);
  protected readonly redeem_rebate_saved_id = signal<string[]>([]);
  protected readonly redeem_amount = signal('');

  /**
   * "Ann" and "Lee" give "Ann L.". With an empty last name, `&&` yields that empty text, so
   * neither an initial nor a dot appears.
   */
  protected readonly name = computed(() => {
    const { first_name, last_name } = this.common;
    return `${first_name} ${last_name && `${last_name[0]!}.`}`;
  });
  protected readonly tabs = computed(() => {
    const { shop_info: shop, subscriber_data: member } = this.common;
    // A member who is already enrolled keeps the tab even if the program's status isn't "1". The
    // shop's menu flag is required in both cases.
    const membership = shop.membership_module_data?.status === '1' || member?.is_membership_program_enrolled;
    const tabs: [Tab, string, unknown][] = [
      ['membership', 'Membership', shop.is_show_membership_menu && membership],
      ['rebate', 'Rebate', shop.is_show_rebate_menu && member?.is_show_rebate_menu],
      ['coupons', 'Coupons', true],
    ];
    // The third part of each entry serves only this filter and is then dropped. The coupons are
    // offered unconditionally, so the result is never empty and "coupons" is a valid fallback.
    return tabs.filter(([, , offered]) => offered).map(([value, label]) => ({ value, label }));
  });
  /**
   * `first_tab` runs while the fields are initialised, so `common` must be declared above this
   * line. It runs once: member data that arrives later doesn't move the member to another tab.
   */
  private readonly chosen = signal<Tab>(this.first_tab());
  /**
   * The choice is kept even when its tab isn't offered. With "membership" chosen but only rebate
   * and coupons offered, this gives "coupons"; if the membership is offered again, it is shown
   * again.
   */
  protected readonly option_type = computed(() =>
    this.tabs().some(({ value }) => value === this.chosen()) ? this.chosen() : 'coupons',
  );

  constructor() {
    use_icons({ 'credit-card': creditCard, 'sign-out': signOut });
    void this.session.get_logged_in_user_data();
  }

  protected refresh(): Promise<unknown> {
    return Promise.all([this.session.get_logged_in_user_data(), this.coupons_tab()?.coupons.reload()]);
  }

  /**
   * Without member data both conditions fail, and the dialog starts with the coupons.
   */
  private first_tab(): Tab {
    const member = this.common.subscriber_data;
    const active = member?.is_user_have_active_membership && member.is_membership_program_enrolled;
    return active || member?.is_membership_program_active ? 'membership' : 'coupons';
  }

  protected change_option_type(value: unknown): void {
    // The cast checks nothing at run time. A value that isn't among the tabs would show the
    // coupons, through the fallback in `option_type`.
    this.chosen.set(value as Tab);
  }

  protected go_to_CreateInvoicePage(): void {
    void this.pages.go('/create-invoice', {}, { return_here: true });
  }

  protected go_to_InvoiceListPage(): void {
    void this.pages.go('/invoice-list', { invoice_list_status: 'open' }, { return_here: true });
  }

  protected async show_final_checkout_step(): Promise<void> {
    const load = async () => (await import('./check-out-step2.dialog')).CheckOutVehicleStep2Page;
    const done = await this.sheets.open(load, { redeem_rebate_saved_id: this.redeem_rebate_saved_id });
    // If the step was left without a check-out, this dialog stays open with the redemption ids, so
    // the step can be opened again.
    if (done) this.close();
  }
}
