import { Injector, onIdle, runInInjectionContext } from '@angular/core';

import { CommonService } from '../core/common';
import { PageRows } from '../core/pages/page-rows';
import { Menus } from './menus/menus';

/** What the bars open over any page. */
const for_everybody = [
  () => import('../core/popups/action-sheets'),
  () => import('../frames/bars/more-actions'),
  () => import('./calls-and-directions'),
];

/** Where the bars and the home lead, the most frequent way first. */
const pages = {
  guest: ['/login', '/signupa', '/online-specials'],
  member: ['/unused-coupons', '/active-vehicles', '/inbox-messages', '/upcoming-appt', '/profile'],
};
const for_members = [() => import('./dialogs'), () => import('../coupons/check-out.dialog')];

/**
 * Loads the code that the next tap is likely to need, once the app knows its pages. The pieces of a page come in several
 * rounds, as each names more, and pages share most of them: asked for together, they all take no more rounds than one.
 */
export async function load_ahead(injector: Injector): Promise<void> {
  const { signed_in } = injector.get(CommonService);
  const rows = injector.get(PageRows);
  const next_pages = pages[signed_in ? 'member' : 'guest'].map((path) => rows.of(path)!.load);
  const over_them = [() => injector.get(Menus).load(), ...for_everybody, ...(signed_in ? for_members : [])];
  // The way that most people take has the line to itself.
  for (const pieces of [next_pages.slice(0, 1), next_pages.slice(1), over_them]) {
    // What is on the screen is drawn first.
    await runInInjectionContext(injector, () => onIdle({ timeout: 1000 }));
    await Promise.all(pieces.map((load) => load()));
  }
}
