import { afterNextRender, ElementRef, inject, Injector, signal } from '@angular/core';

import type { Actions, Reply } from './actions';
import { ApiService } from './api';
import { kept_lists } from './kept-lists';
import type { Numeric } from './records';

/** How many rows are kept when a list is left, unless one of its rows was opened. */
const kept_at_most = 20;

export interface ListConfig<A extends keyof Actions, Row> {
  /** Name under which the rows are kept; lists of one record have its id in it. */
  cache: string;
  action: A;
  send?: () => Omit<Actions[A]['send'], 'page' | 'is_background_load'>;
  /** The reply's fields that hold the rows and whether there are more; a list without `more` comes whole. */
  rows: keyof Actions[A]['reply'];
  more?: keyof Actions[A]['reply'];
  /** What tells one row from another. */
  id?: (row: Row) => unknown;
}

/**
 * A list that shows the rows it kept at once, reloads behind them, and goes on at its end. Of several answers under way
 * only the newest counts, and a reload that failed leaves no gap.
 */
export class CachedList<Row, A extends keyof Actions = keyof Actions> {
  /** null: nothing has come yet. */
  readonly rows = signal<Row[] | null>(null);
  readonly more = signal(false);
  readonly rest = signal<(Reply & Partial<Actions[A]['reply']>) | null>(null);
  readonly loading = signal(false);
  readonly failed = signal(false);

  private page = 0;
  private upcoming = 1;
  /** The rows shown were kept, and have not been reloaded yet. */
  private stale = false;
  private newest = 0;

  constructor(
    private readonly config: ListConfig<A, Row>,
    private readonly api: Pick<ApiService, 'ask'>,
  ) {}

  /** Shows the kept rows and reloads behind them. Returns the place to scroll to, once. */
  open(): number {
    const kept = kept_lists.get(this.config.cache);
    if (kept) {
      this.rows.set(kept.rows as Row[]);
      this.more.set(kept.more);
      this.rest.set(kept.rest);
    }
    this.stale = !!kept;
    this.page = kept?.page ?? 0;
    void this.load(kept?.page ?? 1, !!kept);
    const scroll = kept?.scroll ?? 0;
    if (kept) kept.scroll = 0;
    return scroll;
  }

  reload(): Promise<void> {
    return this.load(1, false);
  }

  /** What tells a row from the others, also after it has been loaded anew. */
  id(row: Row): unknown {
    return (this.config.id ?? by_id)(row);
  }

  async next(): Promise<void> {
    if (this.loading() || !this.more()) return;
    await (this.stale ? this.load(this.page, true) : this.load(this.upcoming, false));
  }

  /** Edits the rows on screen and the kept ones: a coupon used, a message moved. */
  change(edit: (rows: Row[]) => Row[]): void {
    this.rows.update((rows) => rows && edit(rows));
    change_kept_rows(this.config.cache, edit);
  }

  /** Takes a row out and returns the way to put it back where it was. */
  remove(row: Row): () => void {
    const at = this.rows()?.findIndex((other) => this.id(other) === this.id(row)) ?? -1;
    const others = (rows: Row[]) => rows.filter((other) => this.id(other) !== this.id(row));
    this.change(others);
    return () =>
      this.change((rows) => {
        const rest = others(rows);
        return [...rest.slice(0, Math.max(at, 0)), row, ...rest.slice(Math.max(at, 0))];
      });
  }

  /** Before a row is opened: keeps every row, and the place. */
  keep(scroll: number): void {
    this.store(this.rows() ?? [], scroll);
  }

  private async load(page: number, is_background_load: boolean): Promise<void> {
    const request = ++this.newest;
    const { action, send, rows: rows_field, more } = this.config;
    const paging = more ? { page, is_background_load } : {};
    this.loading.set(true);
    const reply = await this.api.ask(action, { ...send?.(), ...paging }, { keep: true });
    if (request !== this.newest) return;
    this.loading.set(false);
    this.failed.set(!reply.ok && reply.status !== 'left');
    if (!reply.ok) return;

    const old = page === 1 || is_background_load ? [] : (this.rows() ?? []);
    const seen = new Set(old.map((row) => String(this.id(row))));
    const fresh = ((reply as Actions[A]['reply'])[rows_field] || []) as Row[];
    const rows = [...old, ...fresh.filter((row) => !seen.has(String(this.id(row))))];
    this.rows.set(rows);
    this.more.set(!!more && !!(reply as Actions[A]['reply'])[more]);
    this.rest.set(reply);
    this.page = page;
    this.upcoming = Number((reply as { next_page?: Numeric }).next_page) || page + 1;
    this.stale = false;
    this.store(more ? rows.slice(0, kept_at_most) : rows, 0);
  }

  private store(rows: Row[], scroll: number): void {
    kept_lists.set(this.config.cache, { rows, page: this.page, more: this.more(), scroll, rest: this.rest() });
  }
}

/** The list of the page that is being built: open at once, and back where it was when one of its rows was opened. */
export function cached_list<Row, A extends keyof Actions>(config: ListConfig<A, Row>): PageList<Row, A> {
  return new PageList(config, inject(ApiService), inject<ElementRef<HTMLElement>>(ElementRef), inject(Injector));
}

export class PageList<Row, A extends keyof Actions> extends CachedList<Row, A> {
  constructor(
    config: ListConfig<A, Row>,
    api: ApiService,
    private readonly page_element: ElementRef<HTMLElement>,
    injector: Injector,
  ) {
    super(config, api);
    const place = this.open();
    if (place) afterNextRender(() => void this.scroll_to(place), { injector });
  }

  /** Call it before a row is opened, so that the way back leads to the same place. */
  async keep_place(): Promise<void> {
    this.keep((await this.scroller()).scrollTop);
  }

  private async scroll_to(place: number): Promise<void> {
    (await this.scroller()).scrollTo(0, place);
  }

  private scroller(): Promise<HTMLElement> {
    return this.page_element.nativeElement.querySelector('ion-content')!.getScrollElement();
  }
}

/** Edits the rows that a list keeps, from a page that shows one of them. */
export function change_kept_rows<Row>(cache: string, edit: (rows: Row[]) => Row[]): void {
  const kept = kept_lists.get(cache);
  if (kept) kept.rows = edit(kept.rows as Row[]);
}

function by_id(row: unknown): unknown {
  return (row as { id: unknown }).id;
}
