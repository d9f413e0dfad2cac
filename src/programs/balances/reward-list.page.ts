import { Component, inject } from '@angular/core';

import { ListRows, RowOf } from '../../core/views/list-rows';
import { AppPage } from '../../frames/app-page';
import type { RewardHistoryItem } from '../actions';
import { open_asked_dialog } from '../shared/program-dialogs';
import { ProgramSegments } from '../shared/program-segments';
import { HistoryWays, reward_history } from './histories';
import { MovementRow } from './movement-row';
import { reward_movement } from './reward-movement';

@Component({
  selector: 'app-reward-list',
  imports: [AppPage, ListRows, MovementRow, ProgramSegments, RowOf],
  template: `
    <app-page title="Rewards Program" [refresh]="() => history.reload()">
      <program-segments header program="reward" />
      <list-rows [list]="history" none="No history yet" look="timeline">
        <movement-row *row="let item of history" [movement]="movement(item)" />
      </list-rows>
    </app-page>
  `,
})
export class RewardListPage {
  protected readonly history = reward_history();
  private readonly ways = inject(HistoryWays);

  constructor() {
    open_asked_dialog(() => 'reward');
  }

  protected movement(item: RewardHistoryItem) {
    return reward_movement(item, this.ways);
  }
}
