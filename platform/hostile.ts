const run = 'window.hacked=1';
const markup = `<img src="/api/pictures/logo.svg" onload="${run}"><script>${run}</script><a href="javascript:${run}">x</a>`;
const names = /name|title|text|message|desc|address|city|phone|coupon_amt|instruction/;

/** Turns a reply into an attack: adds markup to every text, and replaces every address by a script. */
export function hostile(value: unknown, key = ''): unknown {
  if (Array.isArray(value)) return value.map((item) => hostile(item, key));
  if (typeof value === 'object' && value !== null) {
    return Object.fromEntries(Object.entries(value).map(([name, item]) => [name, hostile(item, name)]));
  }
  if (typeof value !== 'string') return value;
  if (/^(https?:|\/api\/pictures)/.test(value)) return `javascript:${run}`;
  if (key.endsWith('_css') || key === 'css_info') return `${value}</style>${markup}`;
  return value.includes(' ') || (value && names.test(key) && !key.startsWith('is_')) ? value + markup : value;
}
