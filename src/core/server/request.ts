import { api_host, shop_id } from '../../settings';

export const api_url = `${api_host}/v7.9`;
/** Base address of the actions for the whole shop. */
export const shop_url = `${api_url}/${shop_id}/`;

/** Base address of a location's actions. A shop with a single location has "0". */
export function location_url(id: string): string {
  return `${shop_url}${id}/`;
}

/** Milliseconds to wait for a reply before the start-up has failed. */
export const start_timeout = 20_000;

/** Returns the text of the reply, and fails if the server reports an error. */
export async function fetch_text(url: string, options: RequestInit): Promise<string> {
  const response = await fetch(url, options);
  if (!response.ok) throw new Error(`HTTP status ${response.status}`);
  return response.text();
}
