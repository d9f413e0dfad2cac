import DOMPurify from 'dompurify';
import { find } from 'linkifyjs';

import { site_of } from '../shop/site';

interface Cleaning {
  shop_domain: string;
  /** Addresses and phone numbers in the text become links too. */
  find_links?: boolean;
  /** The most characters of text to keep. */
  cut?: number;
  /** Removes pictures, which would load as soon as the markup is parsed. */
  without_pictures?: boolean;
}

const pictures = ['img', 'picture', 'source', 'svg', 'video', 'audio', 'input'];

const phone_number = /(?:\(\d{3}\) ?|\b\d{3}[-. ])\d{3}[-. ]\d{4}\b/g;

/** Removes markup that could run something. A link keeps its address as data only: the app decides what a tap opens. */
export function clean(html: string, { shop_domain, find_links, cut, without_pictures }: Cleaning): string {
  const body = document.createElement('div');
  body.innerHTML = DOMPurify.sanitize(html, {
    FORBID_TAGS: ['style', 'form', ...(without_pictures ? pictures : [])],
    FORBID_ATTR: without_pictures ? ['style', 'background'] : [],
  });
  if (find_links) texts_of(body).forEach(link_addresses);
  if (cut !== undefined) cut_text(body, cut);
  for (const link of body.querySelectorAll('a')) {
    const address = link.getAttribute('href') ?? '';
    const is_shop_site = site_of(address) === site_of(shop_domain);
    link.dataset['clickurl'] ??= address;
    link.dataset['clicktype'] ??= is_shop_site ? 'same_domain_url' : 'go_to_external_browser';
    link.setAttribute('href', '#');
    link.removeAttribute('target');
  }
  // Without an `alt` a screen reader would read the picture's address.
  for (const picture of body.querySelectorAll('img:not([alt])')) picture.setAttribute('alt', '');
  return body.innerHTML;
}

function texts_of(body: Element): Text[] {
  const walker = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  return texts;
}

function link_addresses(text: Text): void {
  if (text.parentElement?.closest('a')) return;
  const found = [
    ...find(text.data),
    ...Array.from(text.data.matchAll(phone_number), ({ 0: value, index }) => {
      return { value, start: index, href: `tel:${value.replace(/\D/g, '')}` };
    }),
  ].sort((one, other) => other.start - one.start);
  let end = text.length;
  for (const { value, start, href } of found) {
    if (start + value.length > end) continue;
    const link = document.createElement('a');
    link.href = href;
    const words = text.splitText(start);
    words.splitText(value.length);
    words.replaceWith(link);
    link.append(words);
    end = start;
  }
}

/** Cuts between characters of the text, never within a tag. */
function cut_text(body: Element, length: number): void {
  let left = length;
  for (const text of texts_of(body)) {
    if (left >= text.length) {
      left -= text.length;
      continue;
    }
    const rest = document.createRange();
    rest.setStart(text, left);
    rest.setEndAfter(body.lastChild!);
    rest.deleteContents();
    body.append('...');
    return;
  }
}
