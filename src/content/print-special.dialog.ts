/*
 * Loads one special by its id and shows it in a sheet, ready to print. The record directive draws
 * the printable block once the special has arrived, and the print button hands that block to
 * print_content together with the shop's print styles. If the server refuses the special, the
 * sheet closes itself.
 */
import { Component, ElementRef, inject, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import printer from '@phosphor-icons/core/regular/printer.svg';

import { cached_record } from '../core/cache/cached-record';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { print_content } from '../core/look/print';
import { closes } from '../core/popups/sheets';
import { use_styles } from '../core/look/styles';
import { decode_form } from '../core/text/text';
import { AppSheet } from '../core/views/app-sheet';
import { RecordOf } from '../core/views/record.directive';
import { ShopPrintCard } from '../core/views/shop-print-card';
import shop from '../theme/shop.css';
import { SpecialOffer } from './shared/special-offer';

/** A special in the form in which it is printed, with the shop's address. */
@Component({
  selector: 'app-print-special',
  imports: [AppSheet, IonButton, IonButtons, IonIcon, RecordOf, ShopPrintCard, SpecialOffer],
  template: `
    <app-sheet look="on-cover" [title]="title()" [refresh]="() => special.reload()">
      <ion-buttons title-end slot="end">
        <ion-button fill="solid" [disabled]="!special.value()" (click)="print_special()">
          <ion-icon name="printer" aria-hidden="true" slot="start" />Print
        </ion-button>
      </ion-buttons>
      <ng-container *record="let offer of special">
        <div #content class="strip special" id="print">
          <special-offer [offer]="offer" [image]="offer.special_image_src" />
          <div class="slip">
            <p class="small quiet">
              OFFICE USE ONLY: <code>{{ offer.promo_code }}</code>
            </p>
          </div>
          <shop-print-card />
        </div>
      </ng-container>
    </app-sheet>
  `,
})
export class PrintSpecialDialog {
  readonly special_id = input.required<string>();
  readonly title = input.required<string>();
  readonly close = closes();

  private readonly common = inject(CommonService);
  /**
   * The element sits inside the record template, so this is undefined until the special has been
   * drawn.
   */
  private readonly content = viewChild<ElementRef<HTMLElement>>('content');
  /**
   * The inputs are read inside the function, since required inputs have no value yet while the
   * class is being constructed. The id is part of the cache name, so that specials don't overwrite
   * each other: id 12 is kept under 12_special-detail.
   */
  protected readonly special = cached_record(() => ({
    cache: `${this.special_id()}_special-detail`,
    action: 'get_special_for_print',
    send: { special_details: { special_id: this.special_id() } },
    read: (reply) => reply.specials_print_data,
    // Without the record there is nothing to show or print.
    refused: () => this.close(),
  }));

  constructor() {
    use_styles(shop);
    use_icons({ printer });
  }

  /**
   * The print button is disabled while special has no value, which is what justifies the non-null
   * assertion on content() below. A call from elsewhere would need its own check.
   */
  protected print_special(): void {
    // The styles come as a form value and must be decoded first. Without app data the block is
    // printed with an empty style text.
    const css = decode_form(this.common.appData?.print_css ?? '');
    void print_content(this.content()!.nativeElement, 'Print Special', css);
  }
}
