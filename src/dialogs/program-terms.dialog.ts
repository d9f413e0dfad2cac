import { Component, computed, inject, input, linkedSignal } from '@angular/core';

import { CommonService } from '../core/common';
import { ProgramDetails } from './program-details';

/** The dialogs of the programs whose records are part of the shop's details. */
@Component({
  selector: 'app-program-terms',
  imports: [ProgramDetails],
  template: '<program-details [name]="name()" [record]="record()" [(type)]="segment" />',
})
export default class ProgramTermsDialog {
  /** The dialog's name in the table of dialogs. */
  readonly dialog = input.required<string>();
  /** The segment to show first. */
  readonly type = input<string>();

  private readonly common = inject(CommonService);

  protected readonly segment = linkedSignal(() => this.type() || 'terms');
  protected readonly name = computed(() => (this.dialog() === 'RebateTermsPage' ? 'Rebate' : 'Reward'));
  protected readonly record = computed(() => {
    const { rebate_module_data, reward_coupon_data } = this.common.shop_info;
    return (this.name() === 'Rebate' ? rebate_module_data : reward_coupon_data) ?? {};
  });
}
