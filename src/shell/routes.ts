import { Type } from '@angular/core';
import { Route } from '@angular/router';

import { PageRow, unbuilt } from '../core/page-row';
import { GuestHomePage } from '../entry/guest-home.page';
import { open_page } from './open-page';
import { page_table } from './page-table';

/**
 * Most people's first page comes with the first bundle, and with it the frame of nearly every other: one request in
 * place of a dozen.
 */
const at_hand: Record<string, Type<unknown>> = { GuestHomePage };

const stand_in = async () => (await import('./unbuilt/unbuilt.page')).UnbuiltPage;

function route({ path, name, load, inputs }: PageRow): Route {
  return {
    path,
    data: inputs ?? {},
    loadComponent: () => at_hand[name] ?? (load === unbuilt ? stand_in : load)(),
    canActivate: [open_page],
    runGuardsAndResolvers: 'always',
  };
}

/** An address that no page has shows the background of the start-up screen. */
export const routes: Route[] = [
  ...page_table.map(route),
  { path: '**', loadComponent: async () => (await import('./default-redirect.page')).DefaultRedirectPage },
];
