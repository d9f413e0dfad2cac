import { Injector, onIdle, runInInjectionContext } from '@angular/core';

import { CommonService } from '../core/common';
import { PageRows } from '../core/pages/page-rows';
import { Menus } from './menus/menus';

/** The code of what the bars open over any page. */
const for_everybody = [
  () => import('../core/popups/action-sheets'),
  () => import('../frames/bars/more-actions'),
  () => import('./calls-and-directions'),
];

/** The pages that the bars and the home page open, the most frequent first. */
const pages = {
  guest: ['/login', '/signupa', '/online-specials'],
  member: ['/unused-coupons', '/active-vehicles', '/inbox-messages', '/upcoming-appt', '/profile'],
};
const for_members = [() => import('./dialogs'), () => import('../coupons/check-out.dialog')];

/**
 * Loads the code that the next tap is likely to need. The files of a page load in several rounds, as each file names
 * further ones. Pages share most files, so loading them together takes no more rounds than loading one.
 */
export async function load_ahead(injector: Injector): Promise<void> {
  const { signed_in } = injector.get(CommonService);
  const rows = injector.get(PageRows);
  const next_pages = pages[signed_in ? 'member' : 'guest'].map((path) => rows.of(path)!.load);
  const overlays = [() => injector.get(Menus).load(), ...for_everybody, ...(signed_in ? for_members : [])];
  // The most frequent page loads first, on its own.
  for (const pieces of [next_pages.slice(0, 1), next_pages.slice(1), overlays]) {
    // Wait until the current page has rendered.
    await runInInjectionContext(injector, () => onIdle({ timeout: 1000 }));
    await Promise.all(pieces.map((load) => load()));
  }
}
