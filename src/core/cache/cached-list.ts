import { afterNextRender, computed, effect, ElementRef, inject, Injector, untracked } from '@angular/core';

import type { Actions, Reply } from '../server/actions';
import { ApiService, is_refusal } from '../server/api';
import { cached_rows, CachedRows, ListOf } from './cache';
import type { Address } from '../pages/page-row';
import { HandOver, PageParams, Pages } from '../pages/pages';
import { scroller_of } from '../views/scroller';

/** How many cached rows a reopened list shows. When the user comes back from one of its rows, it shows all of them. */
const rows_at_once = 20;

type ReplyOf<A extends keyof Actions> = Actions[A]['reply'];
/** The fields of a reply that are lists. */
type RowsField<A extends keyof Actions> = {
  [F in keyof ReplyOf<A>]-?: NonNullable<ReplyOf<A>[F]> extends readonly unknown[] ? F : never;
}[keyof ReplyOf<A>];
type RowIn<A extends keyof Actions, F extends keyof ReplyOf<A>> =
  NonNullable<ReplyOf<A>[F]> extends readonly (infer Row)[] ? Row : never;

export interface ListConfig<A extends keyof Actions, F extends RowsField<A> = RowsField<A>> {
  /** Its name is empty while there is nothing to load. */
  list: ListOf<RowIn<A, F>>;
  action: A;
  send?: Actions[A]['send'];
  /** The reply's fields with the rows, and with whether there are more. A list without `more` has only one page. */
  rows: F;
  more?: keyof ReplyOf<A>;
  /** Called when the server refuses and the user is still on the page. The refusal's message is shown anyway. */
  refused?: (status: string) => unknown;
  /** The action's parameter for the page number, if it isn't "page". */
  page_field?: keyof NonNullable<Actions[A]['send']>;
  /** Adjusts the rows of a reload before they replace those on screen. */
  renew?: (loaded: RowIn<A, F>[], shown: RowIn<A, F>[]) => RowIn<A, F>[];
}

/**
 * A list that shows its cached rows at once, reloads them in the background, and loads the next page at its end. Only
 * the reply to the newest request counts, and a failed reload leaves no gap between the rows.
 */
export class CachedList<A extends keyof Actions, F extends RowsField<A>, Row = RowIn<A, F>> {
  protected readonly config = computed(() => this.get_config());
  protected readonly cache = computed(() => cached_rows<Row>(this.config().list as unknown as ListOf<Row>));
  /** null until the first reply. */
  readonly rows = computed(() => this.cache().rows());
  readonly more = computed(() => this.cache().more());
  /** The last reply, for its fields beside the rows. */
  readonly rest = computed(() => this.cache().rest() as (Reply & Partial<ReplyOf<A>>) | null);
  readonly loading = computed(() => this.cache().loading());
  readonly failed = computed(() => this.cache().failed());

  constructor(
    private readonly get_config: () => ListConfig<A, F>,
    private readonly api: Pick<ApiService, 'ask'>,
  ) {}

  /** Identifies a row, also after a reload. */
  id(row: Row): unknown {
    return this.cache().id(row);
  }

  /** Shows the cached rows and reloads them in the background. Returns the saved scroll position, once. */
  open(): number {
    const cache = this.cache();
    const { scroll_position } = cache;
    cache.scroll_position = 0;
    if (this.config().more && !scroll_position) cache.shorten(rows_at_once);
    cache.hide_stale();
    const has_rows = !!cache.rows()?.length;
    cache.asks_for_all = true;
    void (has_rows ? this.load(cache.page, true) : this.load(1, false));
    return scroll_position;
  }

  async reload(): Promise<void> {
    await this.load(1, false);
  }

  /** Reloads all pages that are shown, so that the user keeps their place. Returns whether the server has replied. */
  refresh(): Promise<boolean> {
    const { page } = this.cache();
    return this.load(page || 1, page > 0);
  }

  async next(): Promise<void> {
    const cache = this.cache();
    // A pending reload decides which page is next.
    if (cache.loading()) await cache.loaded;
    if (cache.loading() || !cache.more()) return;
    await this.load(cache.next_page, cache.asks_for_all);
  }

  /** Edits the rows, for example when a coupon was used or a message read. */
  change(edit: (rows: Row[]) => Row[]): void {
    this.cache().change(edit);
  }

  /** Removes a row. Returns a function that puts it back where it was. */
  remove(row: Row): () => void {
    return this.cache().remove(row);
  }

  protected follow_refusal(status: string): unknown {
    return this.config().refused?.(status);
  }

  /** Loads one page, or all up to it. Returns whether the rows are loaded, by this request or by a newer one. */
  private load(page: number, all_pages: boolean): Promise<boolean> {
    const cache = this.cache();
    const config = this.config();
    if (!config.list.name) return Promise.resolve(true);
    cache.failed.set(false);
    const paging = config.more ? { [config.page_field ?? 'page']: page, is_background_load: all_pages } : {};
    return cache.load(
      () => this.api.ask(config.action, { ...config.send, ...paging }, { outlives_page: true }),
      (reply) => (reply.ok ? this.take_rows(reply, cache, config, page, all_pages) : null),
      (reply) => {
        cache.failed.set(!reply.ok && reply.status !== 'left');
        if (is_refusal(reply)) void this.follow_refusal(reply.status);
        return !cache.failed();
      },
    );
  }

  private take_rows(
    reply: Reply & ReplyOf<A>,
    cache: CachedRows<Row>,
    config: ListConfig<A, F>,
    page: number,
    all_pages: boolean,
  ): Row[] {
    const sent: unknown = reply[config.rows];
    const shown = cache.rows();
    const is_next_page = page > 1 && !all_pages;
    const renew = config.renew as unknown as ((loaded: Row[], shown: Row[]) => Row[]) | undefined;
    let loaded = Array.isArray(sent) ? (sent as Row[]) : [];
    if (renew && shown && !is_next_page) loaded = renew(loaded, shown);
    const old = is_next_page ? (shown ?? []) : [];
    const edited = cache.with_edits([...old, ...loaded]);
    cache.asks_for_all = edited.length < old.length + loaded.length;
    // A page without rows is the last one, whatever the server says.
    cache.more.set(!!config.more && !!reply[config.more] && loaded.length > 0);
    cache.rest.set(reply);
    cache.page = page;
    cache.next_page = Number((reply as { next_page?: string }).next_page) || page + 1;
    return without_duplicates(edited, cache.id);
  }
}

/** When a row is added on the server, the last row of a page moves to the next page, and is loaded a second time. */
function without_duplicates<Row>(rows: Row[], id: (row: Row) => unknown): Row[] {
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
 * The list of a page, to be called in the page's constructor. It opens with the page, and scrolls back to where it was
 * when the user opened one of its rows. `get_config` may read inputs, and runs again when they change.
 */
export function cached_list<A extends keyof Actions, F extends RowsField<A>>(
  get_config: () => ListConfig<A, F>,
): PageList<A, F> {
  return new PageList(get_config, inject(ApiService));
}

class PageList<A extends keyof Actions, F extends RowsField<A>> extends CachedList<A, F> {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly pages = inject(Pages);

  constructor(get_config: () => ListConfig<A, F>, api: ApiService) {
    super(get_config, api);
    const injector = inject(Injector);
    effect((on_cleanup) => {
      this.config();
      on_cleanup(this.cache().show({ load: () => this.refresh(), arrived: () => this.pages.arrived() }));
      const scroll_position = untracked(() => this.open());
      if (scroll_position) afterNextRender(() => void this.scroll_to(scroll_position), { injector });
    });
  }

  /**
   * Opens the page of a row. When the user comes back, the list has the same scroll position. Hand over the row if the
   * page can show it until the record has loaded.
   */
  async open_row(path: Address, params: PageParams, hand_over?: HandOver): Promise<void> {
    await this.save_scroll_position();
    await this.pages.go(path, params, { hand_over });
  }

  /** Call it before you open a row by other means than `open_row`. */
  async save_scroll_position(): Promise<void> {
    this.cache().scroll_position = (await this.scroller()).scrollTop;
  }

  protected override async follow_refusal(status: string): Promise<void> {
    await this.pages.arrived();
    if (this.element.isConnected) super.follow_refusal(status);
  }

  /**
   * Rows grow while they render, so this scrolls again until the height is stable. It gives up after a second: there
   * may be fewer rows now.
   */
  private async scroll_to(scroll_position: number): Promise<void> {
    const scroller = await this.scroller();
    const deadline = performance.now() + 1000;
    let height = 0;
    while (
      height !== scroller.scrollHeight ||
      (scroller.scrollTop < scroll_position - 1 && performance.now() < deadline)
    ) {
      if (height !== scroller.scrollHeight) scroller.scrollTo(0, scroll_position);
      height = scroller.scrollHeight;
      await new Promise(requestAnimationFrame);
    }
  }

  private scroller(): Promise<HTMLElement> {
    return scroller_of((this.element.closest('ion-content') ?? this.element.querySelector('ion-content'))!);
  }
}
