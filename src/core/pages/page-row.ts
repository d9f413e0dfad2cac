import type { Type } from '@angular/core';

/** Where the phone's back button and a step's "Back" lead: a path, the user's home, the vehicle in view, out of the app. */
export type BackTarget = `/${string}` | 'home' | 'vehicle' | 'exit';

export interface PageInfo {
  /** Who may open it; "entry" pages belong to the start of the app. */
  access: 'member' | 'guest' | 'open' | 'entry';
  /** The entry of the menus and tabs that it highlights; its name when it has none of its own. */
  bar?: string;
  back?: BackTarget;
  /** Parameters without which the page can't show anything, and where it leads then. */
  needs?: { ids: readonly string[]; else: string };
  /** Parameters that it can do without. */
  takes?: readonly string[];
  /** Holds entries that are lost when the page is left. */
  form?: true;
  /** A step of the sign-up: what was entered before stays. */
  keeps_signup?: true;
  /** A step that asks for more of somebody who has given their name; without one it leads there. */
  needs_name?: string;
  /** Opened again from the address, after a reload or a sign-in. */
  restore?: true;
  /** What tells this page from others that the same component draws: the component gets it as its inputs. */
  inputs?: Record<string, string>;
}

type Load = () => Promise<Type<unknown>>;

export interface PageRow extends PageInfo {
  path: string;
  /** Messages and push notifications open the page by it. */
  name: string;
  load: Load;
}

export function page(path: string, name: string, load: PageRow['load'], info: PageInfo): PageRow {
  return { path, name, load, ...info };
}
