import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';

import { restart_app } from '../core/device/app';
import { connection_lost, UiService } from '../core/popups/ui';
import { ask_for_renewal } from './ask-for-renewal';
import { is_replaced } from './page-code';

/** How the browsers say that code didn't load. */
const code_lost = /dynamically imported module|module script failed/i;

/** Hears of what nobody has dealt with. Code that didn't load is no fault of the app: whoever tapped for it is told. */
@Injectable()
export class UnhandledErrors extends ErrorHandler {
  private readonly injector = inject(Injector);
  private explains = false;

  override handleError(error: unknown): void {
    if (code_lost.test(String(error))) void this.explain();
    else super.handleError(error);
  }

  private async explain(): Promise<void> {
    if (this.explains) return;
    this.explains = true;
    if (!(await is_replaced())) this.injector.get(UiService).show_error(connection_lost);
    else if (await ask_for_renewal()) await restart_app();
    this.explains = false;
  }
}
