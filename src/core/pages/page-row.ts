import type { Type } from '@angular/core';

/** The shell adds its table of all pages, so that the compiler knows their addresses. */
export interface AllPages {}

type PathIn<Table> = Table extends { path: infer Path extends string }[] ? Path : never;

/** An address without its slash. */
export type PagePath = PathIn<AllPages[keyof AllPages]>;

/** The address of a page of the app. */
export type Address = `/${PagePath}`;

/** What the phone's back button and a step's "Back" do: open a page, the home page or the vehicle, or exit the app. */
export type BackTarget = Address | 'home' | 'vehicle' | 'exit';

/** A table can't check the addresses to which its own rows lead, so `page_table` does. */
export interface PageInfo<Back extends string, To extends string> {
  /** Who may open it; "entry" pages belong to the start of the app. */
  access: 'member' | 'guest' | 'open' | 'entry';
  /** The menu or tab entry that it highlights; by default the one with the page's name. */
  bar?: string;
  back?: Back;
  /** Parameters without which the page has nothing to show. If one is missing, `else` opens instead. */
  needs?: { ids: readonly string[]; else: To };
  /** Parameters that an address may contain after those of `needs`. */
  takes?: readonly string[];
  /** Has entries that are lost when the user leaves the page. */
  form?: true;
  /** A step of the sign-up: opening it keeps the entries of the other steps. */
  keeps_signup?: true;
  /** A step for somebody who has entered their name. Without a name this path opens instead. */
  needs_name?: To;
  /** Can be reopened from its address, after a reload or a sign-in. */
  restore?: true;
  /** The component's inputs, where several pages share a component. */
  inputs?: Record<string, string>;
}

export type Load = () => Promise<Type<unknown>>;

export interface PageRow<
  Path extends string = PagePath,
  Back extends string = BackTarget,
  To extends string = Address,
> extends PageInfo<Back, To> {
  path: Path;
  /** Messages and push notifications open the page by this name. */
  name: string;
  load: Load;
}

export function page<Path extends string, Back extends string = never, To extends string = never>(
  path: Path,
  name: string,
  load: Load,
  info: PageInfo<Back, To>,
): PageRow<Path, Back, To> {
  return { path, name, load, ...info };
}
