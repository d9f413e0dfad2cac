/*
 * Runs `clean` on small pieces of markup and reads the result through `links`, which parses it
 * again, so the checks see the links as a page would. A link's type, its stored address and the
 * text around it are compared exactly.
 */
import { expect, test } from 'vitest';

import { clean } from './clean-html';

const shop_domain = 'www.example.com';
const links = (html: string): [string | null, string | undefined, string | undefined][] => {
  const body = document.createElement('div');
  body.innerHTML = html;
  return [...body.querySelectorAll('a')].map((link) => {
    return [link.textContent, link.dataset['clicktype'], link.dataset['clickurl']];
  });
};

test('Nothing of the markup runs, and its links only carry their address', () => {
  const html = clean(
    '<img src="x" onerror="run()"><script>run()</script><a href="javascript:run()" target="_blank">A</a>' +
      '<a href="https://example.com/faq">B</a><a href="mailto:us@example.com">C</a>',
    { shop_domain },
  );
  expect(html).not.toMatch(/run|target|<script/);
  // The sanitizer drops the `javascript:` address of A, so `clean` stores an empty string, which
  // doesn't count as the shop's site.
  expect(links(html)).toEqual([
    ['A', 'go_to_external_browser', ''],
    ['B', 'same_domain_url', 'https://example.com/faq'],
    ['C', 'go_to_external_browser', 'mailto:us@example.com'],
  ]);
});

test.each([
  ['https://example.com/faq', 'same_domain_url'],
  ['https://www.example.com/faq', 'same_domain_url'],
  ['example.com/faq', 'same_domain_url'],
  ['//EXAMPLE.com', 'same_domain_url'],
  ['https://example.com.evil.test/', 'go_to_external_browser'],
  ['https://evil.test/?from=example.com', 'go_to_external_browser'],
  ['https://example.com@evil.test/', 'go_to_external_browser'],
  ['/faq', 'go_to_external_browser'],
])('Only the host tells whether %s is a page of the shop', (address, type) => {
  expect(links(clean(`<a href="${address}">A</a>`, { shop_domain }))).toEqual([['A', type, address]]);
});

// The last number already stands in a link, and `link_addresses` skips such texts, so it keeps
// `tel:1`. The full stop after `faq` stays outside the link.
test('Addresses and phone numbers in a typed text become links, once', () => {
  const text = 'Call (973) 555-0142, write us@example.com or see example.com/faq. <a href="tel:1">555-555-0100</a>';
  expect(links(clean(text, { shop_domain, find_links: true }))).toEqual([
    ['(973) 555-0142', 'go_to_external_browser', 'tel:9735550142'],
    ['us@example.com', 'go_to_external_browser', 'mailto:us@example.com'],
    ['example.com/faq', 'same_domain_url', 'http://example.com/faq'],
    ['555-555-0100', 'go_to_external_browser', 'tel:1'],
  ]);
});

// With a cut of 8, "Brakes" uses 6, which leaves 2 for " a"; everything after that goes, the `<i>`
// element included, and the dots don't count. With 6 the text just fits, so no dots follow.
test('A cut counts the text and never falls inside a tag', () => {
  expect(clean('<b>Brakes</b> and <i>tires</i> done', { shop_domain, cut: 8 })).toBe('<b>Brakes</b> a...');
  expect(clean('<b>Brakes</b>', { shop_domain, cut: 6 })).toBe('<b>Brakes</b>');
});
