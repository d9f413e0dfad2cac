import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';

import { CommonService } from '../core/common';
import { connection_lost, UiService } from '../core/popups/ui';
import { ask_for_renewal } from './ask-for-renewal';
import { is_replaced, load_new_release } from './page-code';
import { SecondTry } from './second-try';

/** The browsers' messages for code that failed to load. Some hosts reply with `index.html` in place of a missing file. */
const code_lost = /dynamically imported module|module script failed|not a valid JavaScript MIME type/i;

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
    const is_old = await is_replaced();
    if (!is_old) this.injector.get(UiService).show_error(connection_lost);
    if (this.injector.get(CommonService).show_loading_text) {
      const second_try = this.injector.get(SecondTry);
      // No question: as long as no page is open, nothing typed can be lost.
      if (is_old) await second_try.begin_once();
      second_try.is_offered.set(true);
    } else if (is_old && (await ask_for_renewal())) await load_new_release();
    this.is_explaining = false;
  }
}
