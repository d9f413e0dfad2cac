import { inject } from '@angular/core';
import { Router } from '@angular/router';

import { CommonService } from '../core/common';

/**
 * Loads the code of the requested page. If that fails, the navigation fails too, and the current page stays. If a new
 * release has replaced the code on the server, restarts the app at the requested page.
 */
export async function fetch_code(load: () => unknown): Promise<true> {
  const address = String(inject(Router).currentNavigation()!.extractedUrl);
  const { page_number } = inject(CommonService);
  try {
    await load();
    return true;
  } catch (error) {
    // Not before the first page has opened: `SecondTry` then restarts the app, but only once.
    if (page_number === 0 || !(await is_replaced())) throw error;
    history.pushState(null, '', `#${address}`);
    return load_new_release();
  }
}

/** Restarts the app with the release on the server. */
export function load_new_release(): Promise<never> {
  bypass_worker();
  location.reload();
  return new Promise<never>(() => undefined);
}

/**
 * Lets the next reload get the release on the server. The service worker may still reply with the old one, but leaves
 * requests with this mark to the server. The first page removes the mark from the address.
 */
export function bypass_worker(): void {
  history.replaceState(history.state, '', `?ngsw-bypass${location.hash}`);
}

/** Returns whether the server has another release than the one that is running. */
export async function is_replaced(): Promise<boolean> {
  const running = document.querySelector('script[src^=main]')!.getAttribute('src')!;
  try {
    // The customer is waiting for the result of a tap.
    const signal = AbortSignal.timeout(5000);
    // The service worker would reply with the page of the running release.
    const headers = { 'ngsw-bypass': '' };
    const page = await (await fetch('index.html', { cache: 'no-store', headers, signal })).text();
    return page.includes('<app-root') && !page.includes(running);
  } catch {
    return false;
  }
}
