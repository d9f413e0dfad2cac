import { computed, inject, Service, signal } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, NavigationSkipped, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';

import { CommonService } from '../common';

/** Why the app can't go on. */
export type Issue = 'offline' | 'technical_issue' | 'app_unavailable';
export type PageParams = Record<string, string | number | null | undefined>;
type BackStep = () => unknown;

const ends = [NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped];

/**
 * What a page can hand to the one it opens, beside the address: nothing of it stays in sight, in the browser's history or
 * after the next page. Features add theirs with `declare module`.
 */
export interface HandOver {
  /** The number with which the member is about to join the text club. */
  text_club_phone?: string;
}

/** Steps of one wizard share the beginning of their paths. */
export function in_same_wizard(one: string, other: string): boolean {
  return wizard_of(one) === wizard_of(other);
}

function wizard_of(path: string): string {
  return path.replace(/-step.*/, '');
}

/** What goes along with a navigation. */
interface NavigationInfo {
  return_here: boolean;
  hand_over: HandOver;
}

export function navigation_info(): Partial<NavigationInfo> {
  return inject(Router).currentNavigation()?.extras.info ?? {};
}

/** What the page that is being built was handed. */
export function handed_over(): HandOver {
  return navigation_info().hand_over ?? {};
}

/** Opens pages, each in place of the one on screen. */
@Service()
export class Pages {
  private readonly common = inject(CommonService);
  private readonly router = inject(Router);
  /** The newest page comes with a movement. */
  readonly animated = signal(false);

  /** Counts the sign-ins that have left the page on screen where it was. */
  readonly sign_ins_here = signal(0);

  /** A tap has asked for another page, and it isn't there yet. */
  readonly is_navigating = computed(() => !!this.router.currentNavigation());

  private back_step: { page_number: number; step: BackStep } | undefined;

  /**
   * Empty parameters are left out; the others are written as text, as the page will read them after a reload. With
   * `return_here` the arrow in the member's header leads back to the page on screen, unless both are steps of one wizard.
   * A page takes what it is given in `hand_over` with `handed_over()`. One that only stands in for another keeps the
   * address of that one.
   */
  go(
    path: string,
    params: PageParams = {},
    {
      return_here = false,
      hand_over = {},
      animated = false,
      keep_address = false,
    }: {
      return_here?: boolean | undefined;
      hand_over?: HandOver | undefined;
      animated?: boolean;
      keep_address?: boolean;
    } = {},
  ): Promise<boolean> {
    const queryParams = Object.fromEntries(
      Object.entries(params).flatMap(([name, value]) => (value || value === 0 ? [[name, String(value)]] : [])),
    );
    // The first page replaces the address that the app was opened with, which may hold a token.
    const replaceUrl = this.common.page_number === 0;
    this.animated.set(animated);
    const info: NavigationInfo = { return_here, hand_over };
    return this.router.navigate([path], { queryParams, replaceUrl, skipLocationChange: keep_address, info });
  }

  /** Waits for a page that is on its way. When it doesn't come, the one on screen goes on as before. */
  async arrived(): Promise<void> {
    while (this.router.currentNavigation()) {
      await firstValueFrom(this.router.events.pipe(filter((event) => ends.some((end) => event instanceof end))));
    }
  }

  /** Opens a wizard. It leads back to the page on screen, unless that is a step of its own, or to the one that is named. */
  start_wizard(path: string, params: PageParams = {}, back_page_url = ''): Promise<boolean> {
    const { common } = this;
    const back = !back_page_url && !in_same_wizard(path, common.current_page_url);
    common.back_page_url = back ? common.current_page_url : back_page_url;
    common.back_page_params = back ? common.current_page_params : {};
    return this.go(path, params, { return_here: true });
  }

  /** Leaves a wizard for the page that it was opened from, else for home. */
  async leave_wizard(): Promise<void> {
    const { back_page_url, back_page_params } = this.common;
    if (!back_page_url) await this.go_home();
    else if (await this.go(back_page_url, back_page_params)) {
      Object.assign(this.common, { back_page_url: '', back_page_params: {} });
    }
  }

  /** Leads back to where the page on screen was opened from, else home. */
  go_back(): Promise<boolean> {
    const { top_go_back_url, top_go_back_params } = this.common;
    return top_go_back_url ? this.go(top_go_back_url, top_go_back_params) : this.go_home();
  }

  /** The home of whoever uses the app. */
  go_home(): Promise<boolean> {
    return this.go(this.common.signed_in ? '/member-home' : '/guest-home');
  }

  /** Says why the app can't go on. A new start can still open what the address names. */
  show_issue(page_type: Issue): Promise<boolean> {
    return this.go('/app-issue', { page_type }, { keep_address: true });
  }

  /**
   * The page on screen takes over the hardware back button until it is left: a wizard its steps, an editor its question.
   * Without a step it gives it back.
   */
  on_back(step?: BackStep): void {
    this.back_step = step && { page_number: this.common.page_number, step };
  }

  /** The back step of the page on screen, when it has one of its own. */
  get own_back_step(): BackStep | undefined {
    return this.back_step?.page_number === this.common.page_number ? this.back_step.step : undefined;
  }
}
