import { Component, computed, effect, inject, input, output, PendingTasks, signal } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

import type { clean } from './clean-html';
import { ConstantService } from '../shop/constant';
import { EventsService } from '../events';
import { follow_link, tapped_link } from './server-links';

/** The cleaner is large and many texts are plain, so it loads with the first text that needs it. */
const cleaner = signal<typeof clean | undefined>(undefined);

/** Shows markup of the server or of other people. It is cleaned, and the app follows its links. */
@Component({
  selector: 'server-html',
  template: '<div [innerHTML]="markup()"></div>',
  host: { '(click)': 'follow($event)' },
})
export class ServerHtml {
  readonly html = input.required<string | null | undefined>();
  /** The view that contains it, for links to the shop's own site. */
  readonly from = input('');
  /** The types of links (`data-clicktype`) that the view follows itself. */
  readonly marks = input<readonly string[]>([]);
  /** For texts that people typed: turns addresses and phone numbers into links. */
  readonly find_links = input(false);
  /** The most characters of text to show. */
  readonly cut = input<number>();
  readonly clicked = output<DOMStringMap>();

  private readonly constant = inject(ConstantService);
  private readonly events = inject(EventsService);
  private readonly sanitizer = inject(DomSanitizer);

  private readonly needs_cleaning = computed(() => {
    return this.find_links() || this.cut() !== undefined || /[<&]/.test(this.html() ?? '');
  });

  protected readonly markup = computed(() => {
    const html = this.html() ?? '';
    if (!this.needs_cleaning()) return html;
    const markup = cleaner()?.(html, {
      shop_domain: this.constant.DOMAIN_NAME,
      find_links: this.find_links(),
      cut: this.cut(),
    });
    return this.sanitizer.bypassSecurityTrustHtml(markup ?? '');
  });

  constructor() {
    const tasks = inject(PendingTasks);
    effect(() => {
      if (!cleaner() && this.needs_cleaning()) tasks.run(fetch_cleaner);
    });
  }

  protected follow(event: Event): void {
    const link = tapped_link(event);
    if (!link) return;
    if (this.marks().includes(link['clicktype'] ?? '')) this.clicked.emit(link);
    else follow_link(link, this.events, this.from());
  }
}

/** A page that is sure to show markup can load the cleaner at the same time as the markup. */
export async function fetch_cleaner(): Promise<void> {
  cleaner.set((await import('./clean-html')).clean);
}
