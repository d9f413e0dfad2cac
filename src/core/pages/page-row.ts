import type { Type } from '@angular/core';

/** What the phone's back button and a step's "Back" do: open a path, the home page or the vehicle, or exit the app. */
export type BackTarget = `/${string}` | 'home' | 'vehicle' | 'exit';

export interface PageInfo {
  /** Who may open it; "entry" pages belong to the start of the app. */
  access: 'member' | 'guest' | 'open' | 'entry';
  /** The menu or tab entry that it highlights; by default the one with the page's name. */
  bar?: string;
  back?: BackTarget;
  /** Parameters without which the page has nothing to show. If one is missing, `else` opens instead. */
  needs?: { ids: readonly string[]; else: string };
  /** Parameters that an address may contain after those of `needs`. */
  takes?: readonly string[];
  /** Has entries that are lost when the user leaves the page. */
  form?: true;
  /** A step of the sign-up: opening it keeps the entries of the other steps. */
  keeps_signup?: true;
  /** A step for somebody who has entered their name. Without a name this path opens instead. */
  needs_name?: string;
  /** Can be reopened from its address, after a reload or a sign-in. */
  restore?: true;
  /** The component's inputs, where several pages share a component. */
  inputs?: Record<string, string>;
}

type Load = () => Promise<Type<unknown>>;

export interface PageRow extends PageInfo {
  path: string;
  /** Messages and push notifications open the page by this name. */
  name: string;
  load: Load;
}

export function page(path: string, name: string, load: PageRow['load'], info: PageInfo): PageRow {
  return { path, name, load, ...info };
}
