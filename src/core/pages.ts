import { inject, Service, signal } from '@angular/core';
import { Router } from '@angular/router';

import { CommonService } from './common';

/** Why the app can't go on. */
export type Issue = 'offline' | 'technical_issue' | 'app_unavailable';
export type PageParams = Record<string, string | number | null | undefined>;
type BackStep = () => unknown;

/** Opens pages, each in place of the one on screen. */
@Service()
export class Pages {
  private readonly common = inject(CommonService);
  private readonly router = inject(Router);
  /** The newest page comes with a movement. */
  readonly animated = signal(false);

  private back_step?: { page_number: number; step: BackStep };

  /**
   * Empty parameters are left out; the others are written as text, as the page will read them after a reload. With
   * `return_here` the member header's back button leads back to the page on screen. A page that only stands in for
   * another keeps the address of that one.
   */
  go(
    path: string,
    params: PageParams = {},
    { return_here = false, animated = false, keep_address = false } = {},
  ): Promise<boolean> {
    if (return_here) this.common.save_back_target();
    const queryParams = Object.fromEntries(
      Object.entries(params).flatMap(([name, value]) => (value || value === 0 ? [[name, String(value)]] : [])),
    );
    // The first page replaces the address that the app was opened with, which may hold a token.
    const replaceUrl = this.common.page_number === 0;
    this.animated.set(animated);
    return this.router.navigate([path], { queryParams, replaceUrl, skipLocationChange: keep_address });
  }

  /** Opens a wizard. It leads back to the page on screen, unless that is a step of its own or `returns` is off. */
  start_wizard(path: string, params: PageParams = {}, returns = true): Promise<boolean> {
    const { common } = this;
    const wizard = path.replace(/-step.*/, '');
    const back = returns && !common.current_page_url.startsWith(wizard);
    common.back_page_url = back ? common.current_page_url : '';
    common.back_page_params = back ? common.current_page_params : {};
    return this.go(path, params);
  }

  /** The home of whoever uses the app. */
  go_home(): Promise<boolean> {
    return this.go(this.common.signed_in ? '/member-home' : '/guest-home');
  }

  /** Says why the app can't go on. A new start can still open what the address names. */
  show_issue(page_type: Issue): Promise<boolean> {
    return this.go('/app-issue', { page_type }, { keep_address: true });
  }

  /** The page on screen takes over the hardware back button until it is left: a wizard its steps, an editor its question. */
  on_back(step: BackStep): void {
    this.back_step = { page_number: this.common.page_number, step };
  }

  /** The back step of the page on screen, when it has one of its own. */
  get own_back_step(): BackStep | undefined {
    return this.back_step?.page_number === this.common.page_number ? this.back_step.step : undefined;
  }
}
