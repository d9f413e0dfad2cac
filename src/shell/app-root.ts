/*
 * Lays out the app's frame and starts the app. The constructor first sets up what works across all
 * pages, then begins the start-up without waiting for it, so the frame can render meanwhile. After
 * the start-up, code for later pages is loaded ahead where that is allowed. The template follows
 * shared state in the injected services: the menus, the page's animation and loading state, the
 * connection and the notices.
 */
import { NgComponentOutlet } from '@angular/common';
import { afterNextRender, Component, ElementRef, inject, Injector, viewChild, ViewEncapsulation } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import starFill from '@phosphor-icons/core/fill/star-fill.svg';
import xCircle from '@phosphor-icons/core/regular/x-circle.svg';

import { CommonService } from '../core/common';
import { on_phone } from '../core/device/platform';
import { use_icons } from '../core/look/icons';
import { PageRows } from '../core/pages/page-rows';
import { Pages } from '../core/pages/pages';
import { connection_lost, UiService } from '../core/popups/ui';
import { keep_place } from './keep-place';
import { mark_lost_pictures } from './lost-pictures';
import { Menus } from './menus/menus';
import { PageHeading } from './page-heading';
import { can_load_ahead } from './quiet';
import { Splash } from './splash';
import { StartUp } from './start-up';
import { set_style_hooks } from './style-hooks';
import { follow_translations } from './translations';

/** The root of the app: the page, the side menus beside it, and the start-up screen above them. */
@Component({
  selector: 'app-root',
  imports: [IonApp, NgComponentOutlet, RouterOutlet, Splash],
  template: `
    <ion-app>
      <ng-container [ngComponentOutlet]="menus.component() ?? null" />
      <div
        #content
        id="mainContent"
        [class.animated]="pages.animated()"
        [attr.data-page]="common.current_page_name"
        [attr.aria-busy]="pages.is_navigating()"
        [inert]="common.show_loading_text"
      >
        <router-outlet />
      </div>
      @if (!common.is_internet_available && common.current_page_name !== 'AppIssuePage') {
        <div id="no_internet">
          <p class="offline-notice" role="alert">{{ connection_lost }}</p>
        </div>
      }
      @if (ui.plain_notice(); as notice) {
        <p class="offline-notice over-all" role="alert">{{ notice }}</p>
      }
      <app-splash />
    </ion-app>
  `,
  // The styles of the whole app.
  styleUrls: ['../theme/ionic.css', '../theme/theme.css', '../theme/app.css'],
  encapsulation: ViewEncapsulation.None,
})
export class AppRoot {
  protected readonly common = inject(CommonService);
  /**
   * Handed to load_ahead, because inject() no longer works after an await.
   */
  private readonly injector = inject(Injector);
  protected readonly connection_lost = connection_lost;
  /**
   * A required query throws if it is read before the view exists, so the constructor reads it only
   * inside afterNextRender.
   */
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');
  protected readonly menus = inject(Menus);
  private readonly page_heading = inject(PageHeading);
  private readonly page_rows = inject(PageRows);
  protected readonly pages = inject(Pages);
  private readonly start_up = inject(StartUp);
  protected readonly ui = inject(UiService);

  constructor() {
    use_icons({ 'star-fill': starFill, 'x-circle': xCircle });
    mark_lost_pictures();
    keep_place();
    set_style_hooks();
    follow_translations();
    afterNextRender(() => this.page_heading.follow(this.content().nativeElement));
    // A constructor can't await, so the promise is dropped on purpose.
    void this.start();
  }

  private async start(): Promise<void> {
    await this.start_up.start();
    // A phone goes on without asking; in a browser can_load_ahead decides.
    if (!on_phone && !can_load_ahead()) return;
    try {
      // The import and the completion of the page rows run side by side, and loading ahead begins
      // only when both have succeeded. If either fails, the catch below logs it and the app
      // carries on with what it has.
      const [{ load_ahead }] = await Promise.all([import('./load-ahead'), this.page_rows.complete()]);
      await load_ahead(this.injector);
    } catch (error) {
      // No page needs this code yet. What is missing loads on the first tap that needs it.
      console.warn(error);
    }
  }
}
