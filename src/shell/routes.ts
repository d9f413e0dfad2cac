import { inject, Type } from '@angular/core';
import { CanActivateFn, Route } from '@angular/router';

import type { PageRow } from '../core/pages/page-row';
import { PageRows } from '../core/pages/page-rows';
import { GuestHomePage } from '../entry/guest-home.page';
import { pages as first_pages } from '../entry/pages';
import { TourStepsPage } from '../entry/tour-steps.page';
import { Landing } from './landing';
import { open_page } from './open-page';
import { fetch_code } from './page-code';

/** In the first bundle, as new customers see them first. The frame of the home page is that of nearly every other page. */
const bundled: Record<string, Type<unknown>> = { GuestHomePage, TourStepsPage };

function route({ path, name, load, inputs }: PageRow): Route {
  return {
    path,
    data: inputs ?? {},
    loadComponent: () => bundled[name] ?? load(),
    canActivate: [open_page],
    runGuardsAndResolvers: 'always',
  };
}

export const more_pages = async () => (await import('./page-table')).page_table;

async function more_routes(): Promise<Route[]> {
  await inject(PageRows).complete();
  return (await more_pages()).map(route);
}

/** An unknown address may be a mail's link. The current page stays until the app knows what the link opens. */
const arrive: CanActivateFn = (_route, { url }) => {
  void inject(Landing).arrive(url.slice(1));
  return false;
};

export const routes: Route[] = [
  ...first_pages.map(route),
  { path: '', canMatch: [() => fetch_code(more_pages)], loadChildren: more_routes },
  { path: '**', canActivate: [arrive], children: [] },
];
