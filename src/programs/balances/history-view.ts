import { Component, inject, input } from '@angular/core';

import { DrawnList, ListRows, RowOf } from '../../core/views/list-rows';
import { AppPage } from '../../frames/app-page';
import { ProgramSegments } from '../shared/program-segments';
import { HistoryWays } from './histories';
import type { Movement, MovementWays } from './movement';
import { MovementRow } from './movement-row';

/** All that moved a member's balance in a program. */
@Component({
  selector: 'history-view',
  imports: [AppPage, ListRows, MovementRow, ProgramSegments, RowOf],
  template: `
    <app-page [title]="title()" [refresh]="() => history().reload()">
      <program-segments header [program]="program()" />
      <list-rows [list]="history()" none="No history yet" look="timeline">
        <movement-row *row="let item of history()" [movement]="read()(item, ways)" />
      </list-rows>
    </app-page>
  `,
})
export class HistoryView<Row> {
  readonly program = input.required<'reward' | 'rebate'>();
  readonly title = input.required<string>();
  readonly history = input.required<DrawnList<Row> & { reload(): Promise<void> }>();
  /** How an entry reads; undefined for one that the app doesn't know. */
  readonly read = input.required<(row: Row, ways: MovementWays) => Movement | undefined>();

  protected readonly ways = inject(HistoryWays);
}
