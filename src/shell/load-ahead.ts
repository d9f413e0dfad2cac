import { Injector, onIdle, runInInjectionContext } from '@angular/core';

import { CommonService } from '../core/common';
import { PageRows } from '../core/page-rows';
import { Menus } from './menus/menus';

/** What the bars open over any page. */
const for_everybody = [
  () => import('../core/action-sheets'),
  () => import('../frames/bars/more-actions'),
  () => import('./ways-to-the-shop'),
];

/** Where the bars and the home lead, the most frequent way first. */
const pages = {
  guest: ['/login', '/signupa', '/online-specials'],
  member: ['/unused-coupons', '/active-vehicles', '/inbox-messages', '/upcoming-appt', '/profile'],
};
const for_members = [() => import('./dialogs'), () => import('../rewards/check-out.dialog')];

/** Loads the code that the next tap is likely to need, one piece after the other. */
export async function load_ahead(injector: Injector): Promise<void> {
  const { signed_in } = injector.get(CommonService);
  const rows = injector.get(PageRows);
  await rows.complete();
  const pieces = [
    () => injector.get(Menus).load(),
    ...pages[signed_in ? 'member' : 'guest'].map((path) => rows.of(path)!.load),
    ...for_everybody,
    ...(signed_in ? for_members : []),
  ];
  for (const load of pieces) {
    await runInInjectionContext(injector, () => onIdle());
    await load();
  }
}
