import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';

import { restart_app } from '../core/device/app';
import { connection_lost, UiService } from '../core/popups/ui';
import { ask_for_renewal } from './ask-for-renewal';
import { is_replaced } from './page-code';

/** The browsers' messages for code that failed to load. */
const code_lost = /dynamically imported module|module script failed/i;

/** Handles errors that nothing else has caught. If code failed to load, the customer gets a notice. */
@Injectable()
export class UnhandledErrors extends ErrorHandler {
  private readonly injector = inject(Injector);
  private is_explaining = false;

  override handleError(error: unknown): void {
    if (code_lost.test(String(error))) void this.explain();
    else super.handleError(error);
  }

  private async explain(): Promise<void> {
    if (this.is_explaining) return;
    this.is_explaining = true;
    if (!(await is_replaced())) this.injector.get(UiService).show_error(connection_lost);
    else if (await ask_for_renewal()) await restart_app();
    this.is_explaining = false;
  }
}
