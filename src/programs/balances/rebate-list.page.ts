import { Component, inject } from '@angular/core';

import { ListRows, RowOf } from '../../core/views/list-rows';
import { AppPage } from '../../frames/app-page';
import type { RebateHistoryItem } from '../actions';
import { open_asked_dialog } from '../shared/program-dialogs';
import { ProgramSegments } from '../shared/program-segments';
import { HistoryWays, rebate_history } from './histories';
import { MovementRow } from './movement-row';
import { rebate_movement } from './rebate-movement';

@Component({
  selector: 'app-rebate-list',
  imports: [AppPage, ListRows, MovementRow, ProgramSegments, RowOf],
  template: `
    <app-page title="Rebate Program" [refresh]="() => history.reload()">
      <program-segments header program="rebate" />
      <list-rows [list]="history" none="No history yet" look="timeline">
        <movement-row *row="let item of history" [movement]="movement(item)" />
      </list-rows>
    </app-page>
  `,
})
export class RebateListPage {
  protected readonly history = rebate_history();
  private readonly ways = inject(HistoryWays);

  constructor() {
    open_asked_dialog(() => 'rebate');
  }

  protected movement(item: RebateHistoryItem) {
    return rebate_movement(item, this.ways);
  }
}
