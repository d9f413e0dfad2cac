import type { Page } from '@playwright/test';

/**
 * Translates all pages like a browser that puts a `<font>` element in the place of each text. The words stay, so that a
 * walk finds everything. A translation takes a moment, in which the text may change.
 */
export async function translate(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const path = '/html/body//text()[normalize-space() and not(ancestor::font or ancestor::style or ancestor::script)]';
    const waiting = new Set<Text>();

    function replace(text: Text, words: string): void {
      waiting.delete(text);
      const [outer, inner] = [document.createElement('FONT'), document.createElement('FONT')];
      inner.append(words);
      outer.append(inner);
      text.replaceWith(outer);
    }

    new MutationObserver(() => {
      const texts = document.evaluate(path, document, null, XPathResult.ORDERED_NODE_SNAPSHOT_TYPE);
      for (let at = 0; at < texts.snapshotLength; at++) {
        const text = texts.snapshotItem(at) as Text;
        if (waiting.has(text)) continue;
        waiting.add(text);
        setTimeout(replace, 50, text, text.data);
      }
    }).observe(document, { characterData: true, childList: true, subtree: true });
  });
}
