/*
 * Fills the shared history view with rebates. `rebate_movement` is handed over uncalled, and the
 * view calls it for each entry it draws.
 */
import { Component } from '@angular/core';

import { rebate_history } from './histories';
import { HistoryView } from './history-view';
import { rebate_movement } from './rebate-movement';

@Component({
  selector: 'app-rebate-list',
  imports: [HistoryView],
  template: `<history-view program="rebate" [history]="history" [read]="movement" />`,
})
export class RebateListPage {
  protected readonly history = rebate_history();
  protected readonly movement = rebate_movement;
}
