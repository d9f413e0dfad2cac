import { inject } from '@angular/core';
import { Router } from '@angular/router';

import { CommonService } from '../core/common';

/**
 * Brings the code of the page that is asked for. Without it the navigation fails, and the customer stays where they are.
 * When a new release has taken the old code from the server, the app begins anew, at that page.
 */
export async function fetch_code(load: () => unknown): Promise<true> {
  const address = String(inject(Router).currentNavigation()!.extractedUrl);
  const { page_number } = inject(CommonService);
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
}

/** Whether the server has another release than the one that runs. */
export async function is_replaced(): Promise<boolean> {
  const running = document.querySelector('script[type=module]')!.getAttribute('src')!;
  try {
    // Whoever has tapped waits for what comes of it.
    const signal = AbortSignal.timeout(5000);
    const page = await (await fetch('index.html', { cache: 'no-store', signal })).text();
    return page.includes('<app-root') && !page.includes(running);
  } catch {
    return false;
  }
}
