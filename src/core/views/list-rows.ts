import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, Directive, input, TemplateRef } from '@angular/core';
import { IonList } from '@ionic/angular/ion-list';

import { EmptyState } from './empty-state';
import { ListEnd } from './list-end';
import { PlaceholderRows } from './placeholder-rows';

/** What is needed to render a list, whichever action loads it. */
export interface DrawnList<Row> {
  rows(): Row[] | null;
  id(row: Row): unknown;
  more(): boolean;
  loading(): boolean;
  failed(): boolean;
  next(): Promise<void>;
}

/** The template of one row, typed by its list: `<coupon-row *row="let coupon of coupons" [coupon]="coupon" />`. */
@Directive({ selector: '[row][rowOf]' })
export class RowOf<Row> {
  readonly rowOf = input.required<DrawnList<Row>>();

  static ngTemplateContextGuard<Row>(row: RowOf<Row>, context: unknown): context is { $implicit: Row };
  static ngTemplateContextGuard(): boolean {
    return true;
  }
}

/** Renders a list in each of its states: loading, empty, failed, or with its rows, followed by more at the end. */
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
  /** The text of an empty list, and a hint below it. */
  readonly none = input.required<string>();
  readonly hint = input('');
  /** The next rows load only after a tap on a button. */
  readonly by_button = input(false);
  /** Style classes of the list, such as "strip" or "dated". */
  readonly look = input('');
  /** On a wide screen the second half of the rows is beside the first. */
  readonly in_columns = input(false);

  protected readonly draw = contentChild.required<TemplateRef<{ $implicit: Row }>>(TemplateRef);

  protected halves(rows: Row[]): Row[][] {
    const half = Math.ceil(rows.length / 2);
    return [rows.slice(0, half), rows.slice(half)].filter((rows) => rows.length);
  }
}
