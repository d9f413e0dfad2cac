import { afterNextRender, computed, effect, ElementRef, inject, Injector, untracked } from '@angular/core';

import type { Actions, Reply } from '../server/actions';
import { ApiService, is_refusal } from '../server/api';
import { kept_list, KeptList, ListOf } from './kept-list';
import { PageParams, Pages } from '../pages/pages';

/** How many rows a list shows at once when it is opened again, unless the way back from one of its rows leads there. */
const kept_at_most = 20;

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
  protected readonly kept = computed(() => kept_list<Row>(this.config().list as unknown as ListOf<Row>));
  /** null: nothing has come yet. */
  readonly rows = computed(() => this.kept().rows());
  readonly more = computed(() => this.kept().more());
  /** The last reply, with what it tells beside the rows. */
  readonly rest = computed(() => this.kept().rest() as (Reply & Partial<ReplyOf<A>>) | null);
  readonly loading = computed(() => this.kept().loading());
  readonly failed = computed(() => this.kept().failed());

  constructor(
    private readonly of: () => ListConfig<A, F>,
    private readonly api: Pick<ApiService, 'ask'>,
  ) {}

  /** What tells a row from the others, also after it has been loaded anew. */
  id(row: Row): unknown {
    return this.kept().id(row);
  }

  /** Shows the kept rows and reloads behind them. Returns the place to scroll to, once. */
  open(): number {
    const kept = this.kept();
    const { place } = kept;
    kept.place = 0;
    kept.drop_outdated();
    const rows = kept.rows() ?? [];
    if (this.config().more && !place && rows.length > kept_at_most) {
      kept.rows.set(rows.slice(0, kept_at_most));
      kept.more.set(true);
    }
    kept.uneven = rows.length > 0;
    void (kept.uneven ? this.load(kept.page, true) : this.load(1, false));
    return place;
  }

  reload(): Promise<void> {
    return this.load(1, false);
  }

  /** Loads all that is shown anew, so that nobody loses their place. Returns whether it has come. */
  async refresh(): Promise<boolean> {
    const kept = this.kept();
    await this.load(kept.page || 1, kept.page > 0);
    // A newer load may have taken over.
    while (kept.loading()) await kept.loaded;
    return !kept.failed();
  }

  async next(): Promise<void> {
    const kept = this.kept();
    // A refresh under way decides where the list goes on.
    if (kept.loading()) await kept.loaded;
    if (kept.loading() || !kept.more()) return;
    await this.load(kept.next_page, kept.uneven);
  }

  /** Edits the rows: a coupon used, a message read. */
  change(edit: (rows: Row[]) => Row[]): void {
    this.kept().change(edit);
  }

  /** Takes a row out. Returns a function that puts it back where it was. */
  remove(row: Row): () => void {
    return this.kept().remove(row);
  }

  protected follow_refusal(status: string): unknown {
    return this.config().refused?.(status);
  }

  private load(page: number, is_background_load: boolean): Promise<void> {
    const kept = this.kept();
    if (!this.config().list.name) return Promise.resolve();
    return (kept.loaded = this.load_into(kept, page, is_background_load));
  }

  private async load_into(kept: KeptList<Row>, page: number, is_background_load: boolean): Promise<void> {
    const config = this.config();
    const request = kept.begin_request();
    kept.failed.set(false);
    const paging = config.more ? { [config.page_field ?? 'page']: page, is_background_load } : {};
    const reply = await this.api.ask(config.action, { ...config.send, ...paging }, { keep: true });
    if (request !== kept.request) return;
    kept.failed.set(!reply.ok && reply.status !== 'left');
    if (!reply.ok) {
      kept.end_request(null);
      if (is_refusal(reply)) void this.follow_refusal(reply.status);
      return;
    }

    const fields = reply as ReplyOf<A>;
    const sent: unknown = fields[config.rows];
    const shown = kept.rows();
    const goes_on = page > 1 && !is_background_load;
    const renew = config.renew as unknown as ((come: Row[], shown: Row[]) => Row[]) | undefined;
    let come = Array.isArray(sent) ? (sent as Row[]) : [];
    if (renew && shown && !goes_on) come = renew(come, shown);
    const old = goes_on ? (shown ?? []) : [];
    const edited = kept.with_edits([...old, ...come]);
    kept.end_request(each_once(edited, kept.id));
    kept.uneven = edited.length < old.length + come.length;
    // Without a row there is nothing to go on from, whatever the server says.
    kept.more.set(!!config.more && !!fields[config.more] && come.length > 0);
    kept.rest.set(reply);
    kept.page = page;
    kept.next_page = Number((reply as { next_page?: string }).next_page) || page + 1;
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
      on_end(this.kept().show({ load: () => this.refresh(), arrived: () => this.pages.arrived() }));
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
    this.kept().place = (await this.scroller()).scrollTop;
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
