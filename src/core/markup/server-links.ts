import type { EventsService } from '../events';
import { openLink } from '../pages/open-link';

/** The tapped link of cleaned markup, which goes nowhere by itself. */
export function tapped_link(event: Event): DOMStringMap | undefined {
  // The event of an element with a tree of its own names only that element.
  const [tapped] = event.composedPath() as Element[];
  const link = tapped?.closest<HTMLElement>('[data-clicktype]');
  if (link) event.preventDefault();
  return link?.dataset;
}

/** Follows it in the app's own way. `from` is the view that shows it. */
export function follow_link({ clicktype, clickurl: url = '' }: DOMStringMap, events: EventsService, from = ''): void {
  if (clicktype === 'same_domain_url' && url) events.publish('parse_deeplink_using_api', { url, from_page: from });
  else openLink(url);
}
