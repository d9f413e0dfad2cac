import { inject, InjectionToken, Service } from '@angular/core';

import { CommonService } from './common';
import type { PageRow } from './page-row';

export const PAGE_ROWS = new InjectionToken<readonly PageRow[]>('PAGE_ROWS');

/** What the app knows of its pages, by their paths. */
@Service()
export class PageRows {
  private readonly common = inject(CommonService);
  private readonly by_path = new Map(inject(PAGE_ROWS).map((row) => [`/${row.path}`, row]));

  of(path: string): PageRow | undefined {
    return this.by_path.get(path);
  }

  get on_screen(): PageRow | undefined {
    return this.of(this.common.current_page_url);
  }
}
