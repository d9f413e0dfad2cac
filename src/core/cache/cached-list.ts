import { afterNextRender, computed, effect, ElementRef, inject, Injector, untracked } from '@angular/core';

import type { Actions, Reply } from '../server/actions';
import { ApiService, is_refusal } from '../server/api';
import { cached_rows, CachedRows, ListOf } from './cache';
import { PageParams, Pages } from '../pages/pages';

/** How many rows a list shows at once when it is opened again, unless the way back from one of its rows leads there. */
const rows_at_once = 20;

type ReplyOf<A extends keyof Actions> = Actions[A]['reply'];
/** The fields of a reply that hold rows, and the rows in one of them. */
type RowsField<A extends keyof Actions> = {
  [F in keyof ReplyOf<A>]-?: NonNullable<ReplyOf<A>[F]> extends readonly unknown[] ? F : never;
}[keyof ReplyOf<A>];
type RowIn<A extends keyof Actions, F extends keyof ReplyOf<A>> =
  NonNullable<ReplyOf<A>[F]> extends readonly (infer Row)[] ? Row : never;

export interface ListConfig<A extends keyof Actions, F extends RowsField<A> = RowsField<A>> {
  /** Its name is empty as long as there is nothing to ask for. */
  list: ListOf<RowIn<A, F>>;
  action: A;
  send?: Actions[A]['send'];
  /** The reply's fields that hold the rows and whether there are more; a list without `more` comes whole. */
  rows: F;
  more?: keyof ReplyOf<A>;
  /** What follows when the server refuses the list and its page is still there; the refusal's message is shown. */
  refused?: (status: string) => unknown;
  /** What the action calls the number of the page that it is asked for. */
  page_field?: keyof NonNullable<Actions[A]['send']>;
  /** Looks through the rows of a reload before they take the place of those that were shown. */
  renew?: (come: RowIn<A, F>[], shown: RowIn<A, F>[]) => RowIn<A, F>[];
}

/**
 * A list that shows the rows it kept at once, reloads behind them, and goes on at its end. Of several answers under way
 * only the newest counts, and a reload that failed leaves no gap.
 */
export class CachedList<A extends keyof Actions, F extends RowsField<A>, Row = RowIn<A, F>> {
  protected readonly config = computed(() => this.of());
  protected readonly cache = computed(() => cached_rows<Row>(this.config().list as unknown as ListOf<Row>));
  /** null: nothing has come yet. */
  readonly rows = computed(() => this.cache().rows());
  readonly more = computed(() => this.cache().more());
  /** The last reply, with what it tells beside the rows. */
  readonly rest = computed(() => this.cache().rest() as (Reply & Partial<ReplyOf<A>>) | null);
  readonly loading = computed(() => this.cache().loading());
  readonly failed = computed(() => this.cache().failed());

  constructor(
    private readonly of: () => ListConfig<A, F>,
    private readonly api: Pick<ApiService, 'ask'>,
  ) {}

  /** What tells a row from the others, also after it has been loaded anew. */
  id(row: Row): unknown {
    return this.cache().id(row);
  }

  /** Shows the kept rows and reloads behind them. Returns the place to scroll to, once. */
  open(): number {
    const cache = this.cache();
    const { place } = cache;
    cache.place = 0;
    cache.drop_stale();
    const rows = cache.rows() ?? [];
    if (this.config().more && !place && rows.length > rows_at_once) {
      cache.rows.set(rows.slice(0, rows_at_once));
      cache.more.set(true);
    }
    const has_rows = rows.length > 0;
    cache.asks_for_all = has_rows;
    void (has_rows ? this.load(cache.page, true) : this.load(1, false));
    return place;
  }

  reload(): Promise<void> {
    return this.load(1, false);
  }

  /** Loads all that is shown anew, so that nobody loses their place. Returns whether it has come. */
  async refresh(): Promise<boolean> {
    const cache = this.cache();
    await this.load(cache.page || 1, cache.page > 0);
    // A newer load may have taken over.
    while (cache.loading()) await cache.loaded;
    return !cache.failed();
  }

  async next(): Promise<void> {
    const cache = this.cache();
    // A refresh under way decides where the list goes on.
    if (cache.loading()) await cache.loaded;
    if (cache.loading() || !cache.more()) return;
    await this.load(cache.next_page, cache.asks_for_all);
  }

  /** Edits the rows: a coupon used, a message read. */
  change(edit: (rows: Row[]) => Row[]): void {
    this.cache().change(edit);
  }

  /** Takes a row out. Returns a function that puts it back where it was. */
  remove(row: Row): () => void {
    return this.cache().remove(row);
  }

  protected follow_refusal(status: string): unknown {
    return this.config().refused?.(status);
  }

  private load(page: number, is_background_load: boolean): Promise<void> {
    const cache = this.cache();
    if (!this.config().list.name) return Promise.resolve();
    return (cache.loaded = this.load_into(cache, page, is_background_load));
  }

  private async load_into(cache: CachedRows<Row>, page: number, is_background_load: boolean): Promise<void> {
    const config = this.config();
    const request = cache.begin_request();
    cache.failed.set(false);
    const paging = config.more ? { [config.page_field ?? 'page']: page, is_background_load } : {};
    const reply = await this.api.ask(config.action, { ...config.send, ...paging }, { outlives_page: true });
    if (request !== cache.request) return;
    cache.failed.set(!reply.ok && reply.status !== 'left');
    if (!reply.ok) {
      cache.end_request(null);
      if (is_refusal(reply)) void this.follow_refusal(reply.status);
      return;
    }

    const fields = reply as ReplyOf<A>;
    const sent: unknown = fields[config.rows];
    const shown = cache.rows();
    const goes_on = page > 1 && !is_background_load;
    const renew = config.renew as unknown as ((come: Row[], shown: Row[]) => Row[]) | undefined;
    let come = Array.isArray(sent) ? (sent as Row[]) : [];
    if (renew && shown && !goes_on) come = renew(come, shown);
    const old = goes_on ? (shown ?? []) : [];
    const edited = cache.with_edits([...old, ...come]);
    cache.end_request(each_once(edited, cache.id));
    cache.asks_for_all = edited.length < old.length + come.length;
    // Without a row there is nothing to go on from, whatever the server says.
    cache.more.set(!!config.more && !!fields[config.more] && come.length > 0);
    cache.rest.set(reply);
    cache.page = page;
    cache.next_page = Number((reply as { next_page?: string }).next_page) || page + 1;
  }
}

/** A row moves to the next page, and comes a second time, when a new one was added before it. */
function each_once<Row>(rows: Row[], id: (row: Row) => unknown): Row[] {
  const seen = new Set<unknown>();
  return rows.filter((row) => {
    const name = id(row);
    if (!name) return true;
    const is_new = !seen.has(name);
    seen.add(name);
    return is_new;
  });
}

/**
 * The list of the page that is being built: open at once, and back where it was when one of its rows was opened. `of` may
 * read inputs: it is asked once they are set, and again when they change.
 */
export function cached_list<A extends keyof Actions, F extends RowsField<A>>(
  of: () => ListConfig<A, F>,
): PageList<A, F> {
  return new PageList(of, inject(ApiService));
}

class PageList<A extends keyof Actions, F extends RowsField<A>> extends CachedList<A, F> {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly pages = inject(Pages);

  constructor(of: () => ListConfig<A, F>, api: ApiService) {
    super(of, api);
    const injector = inject(Injector);
    effect((on_end) => {
      this.config();
      on_end(this.cache().show({ load: () => this.refresh(), arrived: () => this.pages.arrived() }));
      const place = untracked(() => this.open());
      if (place) afterNextRender(() => void this.scroll_to(place), { injector });
    });
  }

  /** Opens the page of one row. The way back leads to the same place in the list. */
  async open_row(path: string, params: PageParams): Promise<void> {
    await this.keep_place();
    await this.pages.go(path, params);
  }

  /** Call it before a row is opened in another way. */
  async keep_place(): Promise<void> {
    this.cache().place = (await this.scroller()).scrollTop;
  }

  protected override async follow_refusal(status: string): Promise<void> {
    await this.pages.arrived();
    if (this.element.isConnected) super.follow_refusal(status);
  }

  /**
   * The rows come and grow until all that is in them has drawn itself, and what stands below the place moves down with them.
   * They may have become too few to reach it.
   */
  private async scroll_to(place: number): Promise<void> {
    const scroller = await this.scroller();
    const too_late = performance.now() + 1000;
    let height = 0;
    while (height !== scroller.scrollHeight || (scroller.scrollTop < place - 1 && performance.now() < too_late)) {
      if (height !== scroller.scrollHeight) scroller.scrollTo(0, place);
      height = scroller.scrollHeight;
      await new Promise(requestAnimationFrame);
    }
  }

  private scroller(): Promise<HTMLElement> {
    return (this.element.closest('ion-content') ?? this.element.querySelector('ion-content'))!.getScrollElement();
  }
}
