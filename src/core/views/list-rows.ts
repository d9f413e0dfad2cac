import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, Directive, input, TemplateRef } from '@angular/core';
import { IonList } from '@ionic/angular/ion-list';

import { EmptyState } from './empty-state';
import { ListEnd } from './list-end';
import { PlaceholderRows } from './placeholder-rows';

/** What there is to draw of a list, whichever action it loads. */
export interface DrawnList<Row> {
  rows(): Row[] | null;
  id(row: Row): unknown;
  more(): boolean;
  loading(): boolean;
  failed(): boolean;
  next(): Promise<void>;
}

/** Marks what draws one row, and gives it the row's type: `<coupon-row *row="let coupon of coupons" [coupon]="coupon" />`. */
@Directive({ selector: '[row][rowOf]' })
export class RowOf<Row> {
  readonly rowOf = input.required<DrawnList<Row>>();

  static ngTemplateContextGuard<Row>(row: RowOf<Row>, context: unknown): context is { $implicit: Row };
  static ngTemplateContextGuard(): boolean {
    return true;
  }
}

/** Draws a list in each of its states: on its way, empty, failed, its rows, and more of them at the end. */
@Component({
  selector: 'list-rows',
  imports: [EmptyState, IonList, ListEnd, NgTemplateOutlet, PlaceholderRows],
  template: `
    @if (list().rows(); as rows) {
      @if (rows.length || list().more()) {
        @if (in_columns()) {
          <div class="columns">
            @for (half of halves(rows); track $index) {
              <ng-container *ngTemplateOutlet="part; context: { $implicit: half }" />
            }
          </div>
        } @else {
          <ng-container *ngTemplateOutlet="part; context: { $implicit: rows }" />
        }
        @if (list().more()) {
          <list-end [list]="list()" [by_button]="by_button()" />
        }
      } @else {
        <empty-state [title]="none()" [text]="hint()"><ng-content select="[none]" /></empty-state>
      }
    } @else if (list().failed()) {
      <empty-state [failed]="true" />
    } @else {
      <placeholder-rows [look]="look()" />
    }
    <ng-template #part let-rows>
      <ion-list [class]="look()" [lines]="look().includes('strip') ? 'none' : undefined">
        @for (row of rows; track list().id(row) || row) {
          <ng-container *ngTemplateOutlet="draw(); context: { $implicit: row }" />
        }
      </ion-list>
    </ng-template>
  `,
})
export class ListRows<Row> {
  readonly list = input.required<DrawnList<Row>>();
  /** What an empty list says, and a hint below it. */
  readonly none = input.required<string>();
  readonly hint = input('');
  /** More rows come by a button, not by themselves at the end. */
  readonly by_button = input(false);
  /** Style classes of the list, such as "strip" or "dated". */
  readonly look = input('');
  /** Where there is room the second half of the rows stands beside the first. */
  readonly in_columns = input(false);

  protected readonly draw = contentChild.required<TemplateRef<{ $implicit: Row }>>(TemplateRef);

  protected halves(rows: Row[]): Row[][] {
    const half = Math.ceil(rows.length / 2);
    return [rows.slice(0, half), rows.slice(half)].filter((rows) => rows.length);
  }
}
