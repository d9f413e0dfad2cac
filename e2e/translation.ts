import type { Page } from '@playwright/test';

/**
 * Translates all pages like a browser that puts a `<font>` element in the place of each text. The words stay, so that a
 * walk finds everything. A translation takes a moment, in which the text may change.
 */
export async function translate(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const path = '/html/body//text()[normalize-space() and not(ancestor::font or ancestor::style or ancestor::script)]';
    const waiting = new Set<Text>();
    const replaced = new Map<Text, Element>();
    let is_on = true;

    function replace(text: Text, words: string): void {
      waiting.delete(text);
      if (!is_on) return;
      const [outer, inner] = [document.createElement('FONT'), document.createElement('FONT')];
      inner.append(words);
      outer.append(inner);
      text.replaceWith(outer);
      replaced.set(text, outer);
    }

    // The browser first puts the texts back, and then removes its elements.
    document.addEventListener('show original', () => {
      is_on = false;
      for (const [text, element] of replaced) {
        if (!element.isConnected) continue;
        element.replaceChildren(text);
        setTimeout(() => element.replaceWith(...element.childNodes));
      }
    });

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

/** The customer turns the translation off. */
export async function show_original(page: Page): Promise<void> {
  await page.evaluate(() => document.dispatchEvent(new Event('show original')));
}
