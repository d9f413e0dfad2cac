/** How browsers call themselves, from the special to the general: most name themselves after others too. */
const browsers = [
  ['edge', /Edg/],
  ['opera', /OPR|Opera/],
  ['samsung', /SamsungBrowser/],
  ['firefox', /Firefox|FxiOS/],
  ['chrome', /Chrome|CriOS/],
  ['safari', /Safari/],
] as const;

export function browser_name(): string {
  return browsers.find(([, mark]) => mark.test(navigator.userAgent))?.[0] ?? 'unknown';
}
