import { inject, InjectionToken, Service } from '@angular/core';

import { CommonService } from '../common';
import type { PageRow } from './page-row';

/** The pages with which the app can start. */
export const PAGE_ROWS = new InjectionToken<readonly PageRow[]>('PAGE_ROWS');
/** Loads the rows of all other pages. The first page doesn't wait for them. */
export const MORE_PAGE_ROWS = new InjectionToken<() => Promise<readonly PageRow[]>>('MORE_PAGE_ROWS', {
  factory: () => () => Promise.resolve([]),
});

/** The app's pages, by their paths. */
@Service()
export class PageRows {
  private readonly common = inject(CommonService);
  private readonly by_path = new Map(inject(PAGE_ROWS).map((row) => [`/${row.path}`, row]));
  private readonly more = inject(MORE_PAGE_ROWS);

  /** Resolves when the rows of all pages are loaded. */
  async complete(): Promise<void> {
    for (const row of await this.more()) this.by_path.set(`/${row.path}`, row);
  }

  of(path: string): PageRow | undefined {
    return this.by_path.get(path);
  }

  get on_screen(): PageRow | undefined {
    return this.of(this.common.current_page_url);
  }
}
