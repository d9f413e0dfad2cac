import { Component, input } from '@angular/core';

import { EmptyState } from '../../core/views/empty-state';
import { PlaceholderRows } from '../../core/views/placeholder-rows';

/** Shows a balance once it is there; before that it says that it is on its way, or that it didn't come. */
@Component({
  selector: 'balance-state',
  imports: [EmptyState, PlaceholderRows],
  template: `
    @if (history().rest()) {
      <ng-content />
    } @else if (history().failed()) {
      <empty-state [failed]="true" />
    } @else {
      <placeholder-rows />
    }
  `,
})
export class BalanceState {
  readonly history = input.required<{ rest(): unknown; failed(): boolean }>();
}
