/*
 * Fills the shared history view with stars. `reward_movement` is handed over uncalled, and the
 * view calls it for each entry it draws.
 */
import { Component } from '@angular/core';

import { reward_history } from './histories';
import { HistoryView } from './history-view';
import { reward_movement } from './reward-movement';

@Component({
  selector: 'app-reward-list',
  imports: [HistoryView],
  template: `<history-view program="rewards" [history]="history" [read]="movement" />`,
})
export class RewardListPage {
  protected readonly history = reward_history();
  protected readonly movement = reward_movement;
}
