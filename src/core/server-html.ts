import { Component, computed, inject, input, output } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import DOMPurify from 'dompurify';

import { ConstantService } from './constant';
import { EventsService } from './events';
import { openLink } from './links';

/** Markup of the server or of other people: cleaned, and with links that the app follows in its own way. */
@Component({
  selector: 'server-html',
  template: '<div [innerHTML]="markup()"></div>',
  host: { '(click)': 'follow($event)' },
})
export class ServerHtml {
  readonly html = input.required<string | null | undefined>();
  /** The view that shows it, for links into the shop's own site. */
  readonly from = input('');
  /** The view follows the links itself. */
  readonly taken_over = input(false);
  readonly clicked = output<DOMStringMap>();

  private readonly constant = inject(ConstantService);
  private readonly events = inject(EventsService);
  private readonly sanitizer = inject(DomSanitizer);

  protected readonly markup = computed(() =>
    this.sanitizer.bypassSecurityTrustHtml(clean(this.html() ?? '', this.constant.DOMAIN_NAME)),
  );

  protected follow(event: Event): void {
    const link = (event.target as Element).closest<HTMLElement>('[data-clicktype]');
    if (!link) return;
    event.preventDefault();
    if (this.taken_over()) {
      this.clicked.emit(link.dataset);
      return;
    }
    const url = link.dataset['clickurl'] ?? '';
    if (link.dataset['clicktype'] === 'same_domain_url' && url) {
      this.events.publish('parse_deeplink_using_api', { url, from_page: this.from() });
    } else openLink(url);
  }
}

/** Leaves only markup that can't run anything. A link keeps its address as data, and goes nowhere by itself. */
function clean(html: string, shop_domain: string): string {
  const body = document.createElement('div');
  body.innerHTML = DOMPurify.sanitize(html, { FORBID_TAGS: ['style', 'form'] });
  for (const link of body.querySelectorAll('a')) {
    const address = link.getAttribute('href') ?? '';
    const own = address.includes(shop_domain) && !/mailto:|tel:/.test(address);
    link.dataset['clickurl'] ??= address;
    link.dataset['clicktype'] ??= own ? 'same_domain_url' : 'go_to_external_browser';
    link.setAttribute('href', '#');
    link.removeAttribute('target');
  }
  return body.innerHTML;
}
