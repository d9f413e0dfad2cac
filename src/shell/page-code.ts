import { inject } from '@angular/core';
import { CanMatchFn, Router } from '@angular/router';

import { CommonService } from '../core/common';
import { SessionService } from '../core/session';

/**
 * Brings a page's code before anything changes on the screen: without it the customer stays where they are. When a new
 * release has taken the old code from the server, the app begins anew, at that page. The member's record is renewed
 * meanwhile.
 */
export function with_code(load: () => unknown, renews_member = false): CanMatchFn {
  return async () => {
    const address = String(inject(Router).currentNavigation()!.extractedUrl);
    const { page_number, signed_in } = inject(CommonService);
    if (renews_member && signed_in) void inject(SessionService).get_logged_in_user_data();
    try {
      await load();
      return true;
    } catch (error) {
      // Only from a page that stands: whatever is wrong, the app doesn't begin anew for ever.
      if (page_number === 0 || !(await is_replaced())) throw error;
      history.pushState(null, '', `#${address}`);
      location.reload();
      return new Promise<never>(() => undefined);
    }
  };
}

/** Whether the server has another release than the one that runs. */
async function is_replaced(): Promise<boolean> {
  const running = document.querySelector('script[type=module]')!.getAttribute('src')!;
  try {
    const page = await (await fetch('index.html', { cache: 'no-store' })).text();
    return page.includes('<app-root') && !page.includes(running);
  } catch {
    return false;
  }
}
