import { afterNextRender, ElementRef, inject, Injector, Signal, signal } from '@angular/core';

import type { Actions, Reply } from './actions';
import { ApiService } from './api';
import { by_id, kept_list, KeptList } from './kept-list';
import { PageParams, Pages } from './pages';
import type { Numeric } from './records';

/** How many rows a list shows at once when it is opened again, unless the way back from one of its rows leads there. */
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
  readonly rows: Signal<Row[] | null>;
  readonly more: Signal<boolean>;
  /** The last reply, with what it tells beside the rows. */
  readonly rest: Signal<(Reply & Partial<Actions[A]['reply']>) | null>;
  readonly loading = signal(false);
  readonly failed = signal(false);

  protected readonly kept: KeptList<Row>;
  /** The rows on screen are kept ones, of which the last may be missing, until the server has answered. */
  private stale = false;

  constructor(
    private readonly config: ListConfig<A, Row>,
    private readonly api: Pick<ApiService, 'ask'>,
  ) {
    this.kept = kept_list(config.cache);
    this.rows = this.kept.rows;
    this.more = this.kept.more;
    this.rest = this.kept.rest;
  }

  /** What tells a row from the others, also after it has been loaded anew. */
  id(row: Row): unknown {
    return (this.config.id ?? by_id)(row);
  }

  /** Shows the kept rows and reloads behind them. Returns the place to scroll to, once. */
  open(): number {
    const { kept } = this;
    const { place } = kept;
    kept.place = 0;
    const rows = kept.rows() ?? [];
    if (this.config.more && !place && rows.length > kept_at_most) {
      kept.rows.set(rows.slice(0, kept_at_most));
      kept.more.set(true);
    }
    this.stale = rows.length > 0;
    void (this.stale ? this.load(kept.page, true) : this.load(1, false));
    return place;
  }

  reload(): Promise<void> {
    return this.load(1, false);
  }

  async next(): Promise<void> {
    if (this.loading() || !this.more()) return;
    await (this.stale ? this.load(this.kept.page, true) : this.load(this.kept.next_page, false));
  }

  /** Edits the rows: a coupon used, a message read. */
  change(edit: (rows: Row[]) => Row[]): void {
    this.kept.change(edit);
  }

  /** Takes a row out and returns the way to put it back where it was. */
  remove(row: Row): () => void {
    return this.kept.remove(row, (other) => this.id(other));
  }

  private async load(page: number, is_background_load: boolean): Promise<void> {
    const { api, config, kept } = this;
    const request = kept.begin_request();
    const paging = config.more ? { page, is_background_load } : {};
    this.loading.set(true);
    const reply = await api.ask(config.action, { ...config.send?.(), ...paging }, { keep: true });
    if (request !== kept.request) return;
    this.loading.set(false);
    this.failed.set(!reply.ok && reply.status !== 'left');
    if (!reply.ok) return;

    const fields = reply as Actions[A]['reply'];
    const old = page === 1 || is_background_load ? [] : (kept.rows() ?? []);
    const rows = kept.with_edits([...old, ...((fields[config.rows] || []) as Row[])]);
    // A row moves to the next page, and comes a second time, when a new one was added before it.
    const ids = rows.map((row) => String(this.id(row)));
    kept.rows.set(rows.filter((_row, at) => ids.indexOf(ids[at]!) === at));
    kept.more.set(!!config.more && !!fields[config.more]);
    kept.rest.set(reply);
    kept.page = page;
    kept.next_page = Number((reply as { next_page?: Numeric }).next_page) || page + 1;
    this.stale = false;
  }
}

/** The list of the page that is being built: open at once, and back where it was when one of its rows was opened. */
export function cached_list<Row, A extends keyof Actions>(config: ListConfig<A, Row>): PageList<Row, A> {
  return new PageList(config, inject(ApiService));
}

export class PageList<Row, A extends keyof Actions> extends CachedList<Row, A> {
  private readonly page_element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly pages = inject(Pages);

  constructor(config: ListConfig<A, Row>, api: ApiService) {
    super(config, api);
    const place = this.open();
    if (place) afterNextRender(() => void this.scroll_to(place), { injector: inject(Injector) });
  }

  /** Opens the page of one row. The way back leads to the same place in the list. */
  async open_row(path: string, params: PageParams): Promise<void> {
    await this.keep_place();
    await this.pages.go(path, params);
  }

  /** Call it before a row is opened in another way. */
  async keep_place(): Promise<void> {
    this.kept.place = (await this.scroller()).scrollTop;
  }

  private async scroll_to(place: number): Promise<void> {
    (await this.scroller()).scrollTo(0, place);
  }

  private scroller(): Promise<HTMLElement> {
    return this.page_element.querySelector('ion-content')!.getScrollElement();
  }
}
