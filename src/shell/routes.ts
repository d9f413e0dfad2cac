import { Type } from '@angular/core';
import { Route } from '@angular/router';

import { GuestHomePage } from '../entry/guest-home.page';
import { open_page } from './open-page';
import { page_table, PageRow } from './page-table';

/**
 * Most people's first page comes with the first bundle, and with it the frame of nearly every other: one request in
 * place of a dozen.
 */
const at_hand: Record<string, Type<unknown>> = { GuestHomePage };

function route({ path, name, load }: PageRow): Route {
  return {
    path,
    loadComponent: async () => {
      if (at_hand[name]) return at_hand[name];
      const file = (await load()) as Record<string, Type<unknown>>;
      return (file[name] ?? file['UnbuiltPage'])!;
    },
    canActivate: [open_page],
    runGuardsAndResolvers: 'always',
  };
}

/** An address that no page has shows the background of the start-up screen. */
export const routes: Route[] = [
  ...page_table.map(route),
  { path: '**', loadComponent: async () => (await import('./default-redirect.page')).DefaultRedirectPage },
];
