import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';

import { connection_lost, UiService } from '../core/ui';

/** How the browsers say that code didn't load. */
const code_lost = /dynamically imported module|module script failed/i;

/** Hears of what nobody has dealt with. Code that didn't load is no fault of the app: whoever tapped for it is told. */
@Injectable()
export class UnhandledErrors extends ErrorHandler {
  private readonly injector = inject(Injector);

  override handleError(error: unknown): void {
    if (code_lost.test(String(error))) this.injector.get(UiService).show_error(connection_lost);
    else super.handleError(error);
  }
}
