import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivateFn, Router, RouterStateSnapshot } from '@angular/router';

import { close_menu } from '../core/pages/close-menu';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { PageRows } from '../core/pages/page-rows';
import { in_same_wizard, is_step, navigation_info, Pages } from '../core/pages/pages';
import { SessionService } from '../core/member/session';
import { Sheets } from '../core/popups/sheets';
import { UiService } from '../core/popups/ui';
import { fetch_code } from './page-code';

/**
 * Runs before each page is created, even on a navigation to the current address: checks whether the visitor may see the
 * page, waits for its code, records it as the current one, and closes what belongs to the previous one. Returns false
 * if the page can't open.
 */
export const open_page: CanActivateFn = async (route: ActivatedRouteSnapshot, state: RouterStateSnapshot) => {
  const common = inject(CommonService);
  const events = inject(EventsService);
  const pages = inject(Pages);
  const router = inject(Router);
  const session = inject(SessionService);
  const sheets = inject(Sheets);
  const ui = inject(UiService);

  const page = inject(PageRows).of(`/${route.routeConfig!.path!}`)!;
  const path = `/${page.path}` as const;
  const params = route.queryParams as Record<string, string>;
  const { return_here, hand_over } = navigation_info();

  if (page.access === 'member') {
    // The browser's back button may lead to a page of the last member, which the next one hasn't asked for.
    if (!common.signed_in && !pages.is_return) common.redirect_private_page_data = state.url;
    events.publish('CHECK_PRIVATE_PAGE_TOKENDATA');
    if (!common.signed_in) return false;
  }
  if (page.access === 'guest' && common.signed_in) {
    events.publish('check_already_login_on_guest');
    return false;
  }
  const missing = page.needs?.ids.filter((id) => !params[id]) ?? [];
  const { vehicle_profile_id } = common.current_page_params;
  if (vehicle_profile_id && missing.join() === 'vehicle_profile_id') {
    // Use the vehicle of the previous page.
    void pages.go(path, { ...params, vehicle_profile_id }, { return_here, hand_over });
    return false;
  }
  if (page.needs && missing.length) {
    ui.show_error('Sorry! We have some technical issue.');
    void pages.go(page.needs.else);
    return false;
  }
  if (page.needs_name && !(common.signupData.fname.trim() && common.signupData.lname.trim())) {
    void pages.go(page.needs_name);
    return false;
  }

  const navigation = router.currentNavigation()?.id;
  if (common.signed_in && page.access !== 'entry') void session.get_logged_in_user_data();
  await fetch_code(route.routeConfig!.loadComponent!);
  // Another navigation has started meanwhile.
  if (router.currentNavigation()?.id !== navigation) return false;

  const { current_page_url: top_go_back_url, current_page_params: top_go_back_params, top_go_back } = common;
  // A wizard counts as one page.
  const opened_before = top_go_back.findIndex((target) => in_same_wizard(path, target.top_go_back_url));
  if (path === '/member-home') common.top_go_back = [];
  // The header's arrow leaves a wizard, and never returns to another of its steps.
  else if (return_here && top_go_back_url && !in_same_wizard(path, top_go_back_url)) {
    // Back from a wizard, the arrow leads where it did before, and not to an earlier visit of the same wizard.
    const before = is_step(path) ? top_go_back.filter((_target, at) => at !== opened_before) : [];
    common.top_go_back = [...before, { top_go_back_url, top_go_back_params }];
  } else if (opened_before >= 0) common.top_go_back = top_go_back.slice(0, opened_before);

  common.page_number++;
  common.current_page_url = path;
  common.current_page_name = page.name;
  common.current_page_params = params;
  common.page_shown_at = new Date();
  common.activeBarName = page.bar ?? page.name;
  if (!page.keeps_signup && page.access !== 'entry') events.publish('clear_signup_data');
  close_menu();
  sheets.hide_open_model();
  ui.close_questions();
  return true;
};
