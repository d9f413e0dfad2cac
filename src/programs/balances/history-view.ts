import { Component, inject, input } from '@angular/core';

import { DrawnList, ListRows, RowOf } from '../../core/views/list-rows';
import { HomeWays } from '../../entry/shared/home-ways';
import type { ProgramToJoin } from '../enrolments';
import { ProgramPage } from '../program-page';
import type { Movement, MovementWays } from './movement';
import { MovementRow } from './movement-row';

/** All that moved a member's balance in a program. */
@Component({
  selector: 'history-view',
  imports: [ListRows, MovementRow, ProgramPage, RowOf],
  template: `
    <program-page [program]="program()" [refresh]="() => history().reload()">
      <list-rows [list]="history()" none="No history yet" look="timeline">
        <movement-row *row="let item of history()" [movement]="read()(item, ways)" />
      </list-rows>
    </program-page>
  `,
})
export class HistoryView<Row> {
  readonly program = input.required<ProgramToJoin>();
  readonly history = input.required<DrawnList<Row> & { reload(): Promise<void> }>();
  /** How an entry reads; undefined for one that the app doesn't know. */
  readonly read = input.required<(row: Row, ways: MovementWays) => Movement | undefined>();

  protected readonly ways = inject(HomeWays);
}
