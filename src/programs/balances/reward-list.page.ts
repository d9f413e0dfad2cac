import { Component } from '@angular/core';

import { open_asked_dialog } from '../shared/program-dialogs';
import { reward_history } from './histories';
import { HistoryView } from './history-view';
import { reward_movement } from './reward-movement';

@Component({
  selector: 'app-reward-list',
  imports: [HistoryView],
  template: `<history-view program="reward" title="Rewards Program" [history]="history" [read]="movement" />`,
})
export class RewardListPage {
  protected readonly history = reward_history();
  protected readonly movement = reward_movement;

  constructor() {
    open_asked_dialog(() => 'reward');
  }
}
