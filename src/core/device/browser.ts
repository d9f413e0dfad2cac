/** The marks of browsers in the user agent. Most browsers also have the marks of those further down. */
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
