import DOMPurify from 'dompurify';

/** Leaves only markup that can't run anything. A link keeps its address as data, and goes nowhere by itself. */
export function clean(html: string, shop_domain: string): string {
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
