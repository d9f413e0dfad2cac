/** What a browser calls itself, from the special to the general: most name themselves after others too. */
const browsers = [
  ['edge', /Edg(?:e|A|iOS)?\/([\d.]+)/],
  ['opera', /(?:OPR|Opera)\/([\d.]+)/],
  ['samsung', /SamsungBrowser\/([\d.]+)/],
  ['firefox', /(?:Firefox|FxiOS)\/([\d.]+)/],
  ['chrome', /(?:Chrome|CriOS)\/([\d.]+)/],
  ['safari', /Version\/([\d.]+).*Safari/],
] as const;

export function browser(): { name: string; version: string } {
  for (const [name, mark] of browsers) {
    const version = mark.exec(navigator.userAgent)?.[1];
    if (version) return { name, version };
  }
  return { name: 'unknown', version: '' };
}
