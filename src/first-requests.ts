import font from '@fontsource-variable/instrument-sans/files/instrument-sans-latin-wght-normal.woff2';

import { on_phone } from './core/device/platform';
import { named } from './core/device/store';
import { keep_early_reply } from './core/server/early-replies';
import { fetch_text, location_url, shop_url, start_timeout } from './core/server/request';

/**
 * Sends a request, and sends it again if no reply has come after half of the time. Either reply will do: the server may
 * be slow, or the first request may have got lost.
 */
async function ask(url: string): Promise<string> {
  const half = start_timeout / 2;
  const first = fetch_text(url, { signal: AbortSignal.timeout(start_timeout) });
  const late = new Promise<'late'>((later) => setTimeout(later, half, 'late'));
  if ((await Promise.race([first, late])) !== 'late') return first;
  // For its cache the browser would hold the second request back until the first has ended.
  return Promise.any([first, fetch_text(url, { signal: AbortSignal.timeout(half), cache: 'no-store' })]);
}

/** Whether the shop has a single location. Those of a chain have ids of their own, and the customer may have to choose. */
function has_one_location(list: string): boolean {
  const { status, is_multi_location } = JSON.parse(list) as Partial<Record<string, unknown>>;
  return status === 'success' && is_multi_location === false;
}

/** Whether the device has stored a shop or a session. The app then shows a page before any reply. */
function has_run_before(): boolean {
  try {
    return !!(localStorage.getItem(named('LOCATION_ID_KEY')) ?? localStorage.getItem(named('TOKEN_DATA_KEY')));
  } catch {
    // The browser's storage is blocked. Start in the ordinary way.
    return true;
  }
}

// The app's styles load with its code, and request the font only then. The first page would change its font on screen.
const preload = document.createElement('link');
Object.assign(preload, { rel: 'preload', as: 'font', crossOrigin: 'anonymous', href: font });
document.head.append(preload);

// Sends the first two requests of a new visitor while the app's code is still loading. `ApiService` takes the replies.
// This file is a bundle of its own, the "polyfills" in angular.json. Its name there has no ".ts", with which the build
// would assume zone.js.
if (!on_phone && navigator.onLine && !has_run_before()) {
  const list_url = `${shop_url}get_location_list`;
  const details_url = `${location_url('0')}shopdetails`;
  const list = ask(list_url);
  keep_early_reply(list_url, list);
  keep_early_reply(
    details_url,
    list.then((text) => (has_one_location(text) ? ask(details_url) : null)),
  );
}

// Without an action, "Try again" on the start-up screen keeps what follows "#" in the address. The browser then loads
// nothing if a tap leads to the same address as the last one, so each start puts another value into it.
document.querySelector('form')!.removeAttribute('action');
document.querySelector('button')!.value = String(Date.now());
