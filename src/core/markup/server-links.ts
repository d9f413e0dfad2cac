import type { EventsService } from '../events';
import { openLink } from '../pages/open-link';

/** The tapped link of cleaned markup, which doesn't navigate by itself. */
export function tapped_link(event: Event): DOMStringMap | undefined {
  // For an element in a shadow tree, `event.target` is only its host.
  const [tapped] = event.composedPath() as Element[];
  const link = tapped?.closest<HTMLElement>('[data-clicktype]');
  if (link) event.preventDefault();
  return link?.dataset;
}

/** Opens a page of the shop's site inside the app, and any other address outside. `from` is the view with the link. */
export function follow_link({ clicktype, clickurl: url = '' }: DOMStringMap, events: EventsService, from = ''): void {
  if (clicktype === 'same_domain_url' && url) events.publish('parse_deeplink_using_api', { url, from_page: from });
  else openLink(url);
}
