import { Type } from '@angular/core';
import { Route } from '@angular/router';

import { open_page } from './open-page';
import { page_table, PageRow } from './page-table';

function route({ path, name, load }: PageRow): Route {
  return {
    path,
    loadComponent: async () => {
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
