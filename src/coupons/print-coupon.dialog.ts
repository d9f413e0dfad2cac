/*
 * Loads one coupon through the cache and shows it in a sheet, from where its content can be
 * printed. The case_type decides which server action and cache name are used, and together with
 * type it sets the title, which is also handed to the printer.
 */
import { Component, computed, ElementRef, inject, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import info from '@phosphor-icons/core/regular/info.svg';
import printer from '@phosphor-icons/core/regular/printer.svg';

import { cached_record } from '../core/cache/cached-record';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { print_content } from '../core/look/print';
import { closes } from '../core/popups/sheets';
import { decode_form } from '../core/text/text';
import { AppSheet } from '../core/views/app-sheet';
import { RecordOf } from '../core/views/record.directive';
import { ShopPrintCard } from '../core/views/shop-print-card';

/** A coupon to print or to look at, or a sample of one that a membership includes. */
@Component({
  selector: 'app-print-coupon',
  imports: [AppSheet, IonButton, IonButtons, IonIcon, RecordOf, ShopPrintCard],
  templateUrl: './print-coupon.dialog.html',
})
export class PrintCouponPage {
  readonly coupon_id = input.required<string>();
  readonly type = input<'print' | 'detail'>('print');
  readonly case_type = input<'normal' | 'membership'>('normal');
  readonly close = closes();

  private readonly common = inject(CommonService);
  private readonly content = viewChild<ElementRef<HTMLElement>>('content');

  private readonly sample = computed(() => this.case_type() === 'membership');
  /**
   * Samples get their own cache name, so the two replies for one id do not overwrite each other:
   * id 7 gives "7_coupon_detail" or "7_membership_coupon_detail". The first has the form that
   * coupon_record builds, so both places must change together.
   */
  protected readonly coupon = cached_record(() => ({
    cache: `${this.coupon_id()}_${this.sample() ? 'membership_' : ''}coupon_detail`,
    action: this.sample() ? 'get_membership_single_coupon_details' : 'get_single_coupon_details',
    send: { coupon_id: this.coupon_id() },
    read: (reply) => reply.single_coupon_data,
    refused: () => this.close(),
  }));
  /**
   * The type wins over the case: "Sample Only" needs both "detail" and "membership".
   */
  protected readonly title = computed(() => {
    if (this.type() === 'print') return 'Print Coupon';
    return this.case_type() === 'normal' ? 'Coupon Detail' : 'Sample Only';
  });

  constructor() {
    use_icons({ info, printer });
  }

  protected print_coupon(): void {
    const css = decode_form(this.common.appData?.print_css ?? '');
    // The content element must be rendered by now, since the assertion does no check at run time.
    void print_content(this.content()!.nativeElement, this.title(), css);
  }
}
