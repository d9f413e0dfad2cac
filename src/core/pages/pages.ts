import { computed, inject, Service, signal } from '@angular/core';
import {
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  Router,
} from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';

import { CommonService } from '../common';
import type { Address } from './page-row';

/** Why the app can't be used. */
export type Issue = 'offline' | 'technical_issue' | 'app_unavailable';
export type PageParams = Record<string, string | number | null | undefined>;
type BackStep = () => unknown;

const ends = [NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped];

/**
 * What a page hands to the next one without putting it into the address or the browser's history. It is gone after that
 * page. Features add their own fields with `declare module`.
 */
export interface HandOver {
  /** The phone number with which the member is about to join the text club. */
  text_club_phone?: string;
}

/** Steps of one wizard share the beginning of their paths. */
export function in_same_wizard(one: string, other: string): boolean {
  return wizard_of(one) === wizard_of(other);
}

export function is_step(path: string): boolean {
  return wizard_of(path) !== path;
}

function wizard_of(path: string): string {
  return path.replace(/-step.*/, '');
}

interface NavigationInfo {
  return_here: boolean;
  hand_over: HandOver;
}

export function navigation_info(): Partial<NavigationInfo> {
  return inject(Router).currentNavigation()?.extras.info ?? {};
}

/** What the previous page has handed over. Call it in the constructor of the new page. */
export function handed_over(): HandOver {
  return navigation_info().hand_over ?? {};
}

/** Navigates. Each page replaces the one on screen. */
@Service()
export class Pages {
  private readonly common = inject(CommonService);
  private readonly router = inject(Router);
  /** The newest page opens with an animation. */
  readonly animated = signal(false);

  /** Counts the sign-ins after which the user has stayed on the same page. */
  readonly sign_ins_here = signal(0);

  readonly is_navigating = computed(() => !!this.router.currentNavigation());

  /** The browser's back button or a typed address has opened the page, and the user hasn't used it since. */
  private is_unused = false;
  /** The browser's back or forward button leads to the newest page. */
  is_return = false;
  private back_step: { page_number: number; step: BackStep } | undefined;

  constructor() {
    this.router.events.subscribe((event) => {
      if (!(event instanceof NavigationStart)) return;
      // Only entries that the app has added to the browser's history have a state.
      this.is_return = !!event.restoredState;
      if (event.navigationTrigger !== 'imperative') this.is_unused = true;
    });
    const use = () => (this.is_unused = false);
    // A touch alone isn't use: it may begin a scroll.
    document.addEventListener('click', use, { capture: true });
    document.addEventListener('keydown', use, { capture: true });
    // A segment bar changes before the click. A field also reports a change when its page closes.
    const change = ({ target }: Event) => (target as Element).matches('ion-segment') && use();
    document.addEventListener('ionChange', change, { capture: true });
  }

  /**
   * Leaves out empty parameters and turns the others into texts, as the page reads them after a reload.
   * - `return_here`: the arrow in the member's header leads back to the page on screen, unless both are steps of one
   *   wizard.
   * - `hand_over`: the new page reads it with `handed_over()`.
   * - `keep_address`: for a page that only replaces another one for the moment.
   */
  go(
    path: Address,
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
    // The first page replaces the address that the app was opened with, which may hold a token. A page that redirects is
    // replaced too, or the browser's back button would lead to it again and again.
    const replaceUrl = this.common.page_number === 0 || this.is_unused;
    this.animated.set(animated);
    const info: NavigationInfo = { return_here, hand_over };
    return this.router.navigate([path], { queryParams, replaceUrl, skipLocationChange: keep_address, info });
  }

  /** Resolves when no navigation is pending, also if the last one has failed and the user is still on the same page. */
  async arrived(): Promise<void> {
    while (this.router.currentNavigation()) {
      await firstValueFrom(this.router.events.pipe(filter((event) => ends.some((end) => event instanceof end))));
    }
  }

  /**
   * Opens a wizard. `leave_wizard` then opens `back_page_url`, or else the page on screen now, unless that is one of
   * the wizard's own steps.
   */
  start_wizard(path: Address, params: PageParams = {}, back_page_url: Address | '' = ''): Promise<boolean> {
    const { common } = this;
    const back = !back_page_url && !in_same_wizard(path, common.current_page_url);
    common.back_page_url = back ? common.current_page_url : back_page_url;
    common.back_page_params = back ? common.current_page_params : {};
    return this.go(path, params, { return_here: true });
  }

  /** Opens the page on which the wizard was started, or else the home page. */
  async leave_wizard(): Promise<void> {
    const { back_page_url, back_page_params } = this.common;
    if (!back_page_url) await this.go_home();
    else if (await this.go(back_page_url, back_page_params)) {
      Object.assign(this.common, { back_page_url: '', back_page_params: {} });
    }
  }

  /** Opens the page from which the page on screen was opened, or else the home page. */
  go_back(): Promise<boolean> {
    const target = this.common.top_go_back.at(-1);
    return target ? this.go(target.top_go_back_url, target.top_go_back_params) : this.go_home();
  }

  go_home(): Promise<boolean> {
    return this.go(this.common.signed_in ? '/member-home' : '/guest-home');
  }

  /** Keeps the address, so that the page that it names can open after a restart. */
  show_issue(page_type: Issue): Promise<boolean> {
    return this.go('/app-issue', { page_type }, { keep_address: true });
  }

  /**
   * Until the user leaves the page on screen, the phone's back button runs `step`: a wizard goes one step back, an
   * editor asks first. Without a `step` the button works as usual again.
   */
  on_back(step?: BackStep): void {
    this.back_step = step && { page_number: this.common.page_number, step };
  }

  /** undefined when the page on screen hasn't set one. */
  get own_back_step(): BackStep | undefined {
    return this.back_step?.page_number === this.common.page_number ? this.back_step.step : undefined;
  }
}
