import { signal } from '@angular/core';

import type { Reply } from '../server/actions';
import { lists, records } from './session-cache';

type Edit<Value> = (value: Value) => Value;

/** What becomes of a stale value if its reload gets no reply. "empty" is for a value that may be plainly wrong. */
export type WithoutReply = 'keep' | 'empty';

/** Why a value on screen reloads by itself. "return": the customer was in another app or tab for a while. */
export type ReloadCause = 'change' | 'return';

/** Names a cached list, and says what identifies its rows. */
export interface ListOf<Row> {
  name: string;
  id: (row: Row) => unknown;
}

/**
 * Declare each list once. All code that shows or changes the list uses that declaration. Write `id` outside of the page's
 * class: the cache keeps it, and with it everything that it can reach.
 */
export function list_of<Row extends { id: unknown }>(name: string): ListOf<Row>;
export function list_of<Row>(name: string, id: (row: Row) => unknown): ListOf<Row>;
export function list_of<Row>(name: string, id = (row: Row) => (row as { id: unknown }).id): ListOf<Row> {
  return { name, id };
}

/** A page or dialog on screen that shows a value. */
interface Viewer {
  /** Returns whether the server has replied. */
  load: (cause: ReloadCause) => Promise<boolean>;
  /** Resolves when no navigation is pending. */
  arrived: () => Promise<void>;
}

/**
 * A loaded value. All pages that show it share it, so each of them shows a change, even if the user has left the page
 * that made it.
 */
export class CachedValue<Value> {
  /** null until the first reply. */
  readonly value = signal<Value | null>(null);
  readonly loading = signal(false);
  private newest_request = 0;
  /** Resolves to whether the newest request has got a reply. After `invalidate` that request is yet to be sent. */
  loaded = Promise.resolve(true);
  /** Edits that the next reply may not contain yet: made since the newest request, or not confirmed by the server. */
  private edits = new Set<Edit<Value>>();
  private readonly unconfirmed = new Set<Edit<Value>>();
  /** Set while the value is stale. */
  private without_reply?: WithoutReply | undefined;
  /** A stale value, hidden from a page that has opened since. */
  private hidden: Value | null = null;
  private readonly viewers = new Set<Viewer>();

  /**
   * Loads the value, and returns whether that has worked. `ask` sends the request. `take` returns the value in its reply,
   * if any. Once that is stored, `follow` does the rest, and decides what to return. If a newer request has been sent
   * meanwhile, the reply is dropped, and the newer request decides.
   */
  load<Reply>(
    ask: () => Promise<Reply>,
    take: (reply: Reply) => Value | null,
    follow: (reply: Reply, value: Value | null) => boolean | Promise<boolean>,
  ): Promise<boolean> {
    const run = async (): Promise<boolean> => {
      const request = ++this.newest_request;
      this.edits = new Set(this.unconfirmed);
      this.loading.set(true);
      const reply = await ask();
      if (request !== this.newest_request) return this.loaded;
      const value = take(reply);
      this.store(value);
      return follow(reply, value);
    };
    return (this.loaded = run());
  }

  /** Without a new value the old one stays, or appears again, unless it may be wrong. */
  private store(value: Value | null): void {
    this.loading.set(false);
    if (value || this.without_reply === 'empty') this.value.set(value);
    else if (this.hidden) this.value.set(this.hidden);
    this.without_reply = undefined;
    this.hidden = null;
  }

  /** Registers a page or dialog that shows the value. Returns a function that removes it. */
  show(viewer: Viewer): () => void {
    this.viewers.add(viewer);
    return () => this.viewers.delete(viewer);
  }

  /**
   * Edits the value, and then the pending reply too, so applying `edit` twice must do no harm. `saved` resolves to
   * whether the server has saved the edit. Until then every reply is edited; after a refusal none is.
   */
  change(edit: Edit<Value>, saved?: Promise<boolean>): void {
    this.edits.add(edit);
    this.value.update((value) => value && edit(value));
    this.hidden &&= edit(this.hidden);
    if (!saved) return;
    this.unconfirmed.add(edit);
    void saved.then((is_saved) => {
      this.unconfirmed.delete(edit);
      if (!is_saved) this.edits.delete(edit);
    });
  }

  /**
   * Marks the value and a pending reply as stale. Pages that show the value reload it; a page that opens later waits
   * for a new reply. Returns false when the reload got no reply.
   */
  invalidate(without_reply: WithoutReply = 'keep', cause: ReloadCause = 'change'): Promise<boolean> {
    if (this.without_reply !== 'empty') this.without_reply = without_reply;
    return (this.loaded = this.reload_on_screen(cause));
  }

  private async reload_on_screen(cause: ReloadCause): Promise<boolean> {
    const request = ++this.newest_request;
    this.loading.set(this.is_shown);
    // A change often ends with a navigation, and the next page sends its own request.
    await new Promise((later) => setTimeout(later));
    await this.newest_viewer?.arrived();
    if (request !== this.newest_request) return this.loaded;
    // When the customer returns, a refusal concerns the page, and not only a dialog over it.
    const viewer = cause === 'return' ? [...this.viewers][0] : this.newest_viewer;
    if (viewer) return viewer.load(cause);
    this.loading.set(false);
    return true;
  }

  /** They all show the same value, so only one of them reloads it. */
  private get newest_viewer(): Viewer | undefined {
    return [...this.viewers].at(-1);
  }

  get is_shown(): boolean {
    return this.viewers.size > 0;
  }

  /** Call it when a page opens, before it loads the value. */
  hide_stale(): void {
    if (!this.without_reply) return;
    this.hidden ??= this.value();
    this.value.set(null);
  }

  /** Shows a value that isn't from the record's own reply, unless something was cached before. */
  begin_with(value: Value): void {
    if (!this.without_reply && this.value() === null) this.value.set(value);
  }

  with_edits(value: Value): Value {
    return [...this.edits].reduce((edited, edit) => edit(edited), value);
  }
}

/** The rows of a list, and how far it is loaded. */
export class CachedRows<Row> extends CachedValue<Row[]> {
  readonly rows = this.value;
  readonly more = signal(false);
  /** The newest reply was lost, or a refusal. */
  readonly failed = signal(false);
  /** The other fields of the last reply: balances, totals. */
  readonly rest = signal<Reply | null>(null);

  /** The last page that was loaded, and the next one. */
  page = 0;
  next_page = 1;
  /** The scroll position when the user opened one of the rows. */
  scroll_position = 0;
  /**
   * After an edit, and in a reopened list, the rows may no longer end where a page of the server ends. The next request
   * then loads all pages, so that no row is left out.
   */
  asks_for_all = false;

  constructor(readonly id: (row: Row) => unknown) {
    super();
  }

  override change(edit: Edit<Row[]>, saved?: Promise<boolean>): void {
    const before = this.rows()?.length ?? 0;
    super.change(edit, saved);
    if ((this.rows()?.length ?? 0) < before) this.asks_for_all = true;
  }

  change_row(id: unknown, edit: (row: Row) => Row, saved?: Promise<boolean>): void {
    this.change((rows) => rows.map((row) => (this.id(row) === id ? edit(row) : row)), saved);
  }

  /** Keeps only the first rows, and the number of pages that they fill. */
  shorten(length: number): void {
    const rows = this.rows() ?? [];
    if (rows.length <= length) return;
    this.rows.set(rows.slice(0, length));
    this.more.set(true);
    this.page = Math.ceil((length * this.page) / rows.length);
    this.next_page = this.page + 1;
  }

  /** Removes a row. Returns a function that puts it back between its former neighbours. */
  remove(row: Row, saved?: Promise<boolean>): () => void {
    const name = (other: Row) => String(this.id(other));
    const names = (this.rows() ?? []).map(name);
    const at = names.indexOf(name(row));
    const before = new Set(names.slice(0, Math.max(at, 0)));
    const after = new Set(names.slice(at + 1));
    this.change((rows) => rows.filter((other) => name(other) !== name(row)), saved);
    if (at < 0) return () => undefined;
    return () =>
      this.change((rows) => {
        if (rows.some((other) => name(other) === name(row))) return rows;
        const follower = rows.findIndex((other) => after.has(name(other)));
        const place = follower < 0 ? rows.map((other) => before.has(name(other))).lastIndexOf(true) + 1 : follower;
        return [...rows.slice(0, place), row, ...rows.slice(place)];
      });
  }
}

/** Creates the list on first use. It is cached until the session ends. */
export function cached_rows<Row>({ name, id }: ListOf<Row>): CachedRows<Row> {
  return cached(lists, name, () => new CachedRows<Row>(id));
}

/** The same for a single record. */
export function cached_value<T>(name: string): CachedValue<T> {
  return cached(records, name, () => new CachedValue<T>());
}

/** After a sign-in or a change of the store: reloads what is on screen, and drops the rest of the cache. */
export function reload_what_is_shown(): void {
  for (const by_name of [lists, records] as Map<string, CachedValue<unknown>>[]) {
    for (const [name, loaded] of by_name) {
      if (loaded.is_shown) void loaded.invalidate('empty');
      else by_name.delete(name);
    }
  }
}

/** Returns false when a value on screen was reloaded and got no reply. */
export async function invalidate_all(
  changed: readonly Pick<CachedValue<unknown>, 'invalidate'>[],
  without_reply?: WithoutReply,
  cause?: ReloadCause,
): Promise<boolean> {
  const loaded = await Promise.all(changed.map((cached) => cached.invalidate(without_reply, cause)));
  return !loaded.includes(false);
}

/** The same for all lists and records whose names begin with one of these texts. */
export function invalidate_named(beginnings: readonly string[], without_reply?: WithoutReply): Promise<boolean> {
  const changed = [...lists, ...records].filter(([name]) => beginnings.some((beginning) => name.startsWith(beginning)));
  return invalidate_all(
    changed.map(([, cached]) => cached as CachedValue<unknown>),
    without_reply,
  );
}

/** The same for everything on screen, when the customer has returned. */
export function invalidate_shown(): Promise<boolean> {
  const all = [...lists.values(), ...records.values()] as CachedValue<unknown>[];
  return invalidate_all(
    all.filter((cached) => cached.is_shown),
    'keep',
    'return',
  );
}

function cached<T>(by_name: Map<string, unknown>, name: string, create: () => T): T {
  // Without a name there is nothing to load yet, and nothing to reload.
  if (!name) return create();
  if (!by_name.has(name)) by_name.set(name, create());
  return by_name.get(name) as T;
}
