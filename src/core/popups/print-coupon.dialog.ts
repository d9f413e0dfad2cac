import { Component, computed, ElementRef, inject, input, OnInit, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import info from '@phosphor-icons/core/regular/info.svg';
import printer from '@phosphor-icons/core/regular/printer.svg';

import { ApiService, is_refusal } from '../api';
import { cached_record, CachedRecord } from '../cached-record';
import { CommonService } from '../common';
import { CouponDetail } from '../coupon-actions';
import { use_icons } from '../icons';
import { print_content } from '../print';
import { closes } from '../sheets';
import { decode_form } from '../text';
import { AppSheet } from '../views/app-sheet';
import { EmptyState } from '../views/empty-state';
import { PlaceholderRows } from '../views/placeholder-rows';
import { ShopPrintCard } from '../views/shop-print-card';

/** A coupon as it is printed. Others only look at it: at one of their own, or at a sample of what a membership brings. */
@Component({
  selector: 'app-print-coupon',
  imports: [AppSheet, EmptyState, IonButton, IonButtons, IonIcon, PlaceholderRows, ShopPrintCard],
  templateUrl: './print-coupon.dialog.html',
})
export class PrintCouponPage implements OnInit {
  readonly coupon_id = input.required<string>();
  readonly type = input<'print' | 'detail'>('print');
  readonly case_type = input<'normal' | 'membership'>('normal');
  readonly close = closes();

  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly content = viewChild<ElementRef<HTMLElement>>('content');

  protected coupon!: CachedRecord<'get_single_coupon_details' | 'get_membership_single_coupon_details', CouponDetail>;
  protected readonly title = computed(() => {
    if (this.type() === 'print') return 'Print Coupon';
    return this.case_type() === 'normal' ? 'Coupon Detail' : 'Sample Only';
  });

  constructor() {
    use_icons({ info, printer });
  }

  ngOnInit(): void {
    const coupon_id = this.coupon_id();
    const sample = this.case_type() === 'membership';
    this.coupon = cached_record(
      {
        cache: `${coupon_id}_${sample ? 'membership_' : ''}coupon_detail`,
        action: sample ? 'get_membership_single_coupon_details' : 'get_single_coupon_details',
        send: { coupon_id },
        read: (reply) => reply.single_coupon_data,
      },
      this.api,
    );
    void this.coupon.loaded.then((reply) => is_refusal(reply) && this.close());
  }

  protected print_coupon(): void {
    const css = decode_form(this.common.appData?.print_css ?? '');
    void print_content(this.content()!.nativeElement, this.title(), css);
  }
}
