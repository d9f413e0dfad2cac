import { inject, Service } from '@angular/core';
import { Title } from '@angular/platform-browser';

import { CommonService } from '../core/common';
import { ConstantService } from '../core/shop/constant';
import { first_heading, focus_heading, heading_text } from '../core/views/heading';
import { PageCover } from './page-cover';

const homes = ['/guest-home', '/member-home'];

/**
 * Tells which page is open, also to screen readers: its heading is the title of the document, and takes the focus when a
 * page or a step opens.
 */
@Service()
export class PageHeading {
  private readonly common = inject(CommonService);
  private readonly cover = inject(PageCover);
  private readonly shop_name = inject(ConstantService).SHOP_NAME;
  private readonly title = inject(Title);
  /** The heading that took the focus last, or the page in which something else has it. */
  private announced: Element | null = null;
  /** The user's last tap was on a tab. */
  private is_tab_tapped = false;

  /** Watches the content, as a heading may come later, with the page's data, and each step of a wizard has its own. */
  follow(content: Element): void {
    new MutationObserver((changes) => this.read(content, changes)).observe(content, {
      characterData: true,
      childList: true,
      subtree: true,
    });
    // A segment bar changes before the click.
    for (const tap of ['ionChange', 'click']) {
      document.addEventListener(tap, ({ target }) => {
        this.is_tab_tapped = target instanceof Element && !!target.closest('ion-segment');
      });
    }
  }

  private read(content: Element, changes: MutationRecord[]): void {
    const heading = first_heading(content);
    const has_title = heading && !homes.includes(this.common.current_page_url);
    const title = has_title ? `${heading_text(heading)} – ${this.shop_name}` : this.shop_name;
    if (title !== this.title.getTitle()) this.title.setTitle(title);

    const page = content.querySelector('.ion-page');
    // When its data arrive, a step may move its heading or render it again. The heading then loses the focus.
    const was_removed = changes.some(({ removedNodes }) =>
      [...removedNodes].some((node) => node.contains(this.announced)),
    );
    if (!heading || !page || (this.announced?.isConnected && !was_removed)) return;
    this.announced = page;
    void this.move_focus(page);
  }

  private async move_focus(page: Element): Promise<void> {
    // The framework's elements can't take the focus before they were drawn once.
    for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
    await this.cover.uncovered();
    // A field of the page has the focus, or the user has moved it.
    if (!page.isConnected || document.activeElement !== document.body) return;

    const tab = page.querySelector<HTMLIonSegmentButtonElement>('.segment-button-checked');
    if (this.is_tab_tapped && tab) {
      await tab.setFocus();
      return;
    }
    // The steps of a wizard share their title, and differ in their questions.
    const heading = page.querySelector<HTMLElement>('step-page .question:is(h1, h2)') ?? first_heading(page);
    if (!heading) return;
    this.announced = heading;
    focus_heading(heading);
  }
}
