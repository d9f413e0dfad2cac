/*
 * Draws a history page for stars as well as for rebates, without knowing either kind of entry. The
 * caller hands in the list and a function; the template calls that function for each entry, and
 * the row draws the result. Refreshing reloads the same list.
 */
import { Component, inject, input } from '@angular/core';

import { DrawnList, ListRows, RowOf } from '../../core/views/list-rows';
import { HomeNavigation } from '../../entry/shared/home-navigation';
import type { ProgramToJoin } from '../enrolments';
import { ProgramPage } from '../program-page';
import type { Movement, MovementNavigation } from './movement';
import { MovementRow } from './movement-row';

/** The page with the history of a member's balance. */
@Component({
  selector: 'history-view',
  imports: [ListRows, MovementRow, ProgramPage, RowOf],
  template: `
    <program-page
      [program]="program()"
      [refresh]="() => history().reload()"
      [refresh_text]="program() === 'rewards' ? 'Getting New Reward History...' : 'Getting New Rebate History...'"
    >
      <list-rows [list]="history()" none="No history yet" look="timeline">
        <movement-row *row="let item of history()" [movement]="read()(item, navigation)" />
      </list-rows>
    </program-page>
  `,
})
export class HistoryView<Row> {
  readonly program = input.required<ProgramToJoin>();
  /**
   * `Row` is shared with `read`, so the reader has to accept the entries that this list holds.
   */
  readonly history = input.required<DrawnList<Row> & { reload(): Promise<void> }>();
  /** Turns an entry into what its row shows. Returns undefined for an unknown kind of entry. */
  readonly read = input.required<(row: Row, navigation: MovementNavigation) => Movement | undefined>();

  /**
   * Handed to `read` as a whole object, so its methods keep their `this`.
   */
  protected readonly navigation = inject(HomeNavigation);
}
