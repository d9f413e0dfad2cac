import { readFileSync } from 'node:fs';

import { expect, type Page } from '@playwright/test';

/** Pages add these style sheets when they open, and never remove them. */
const sheets = ['cars', 'contact', 'money', 'shop'].map((name) => readFileSync(`src/theme/${name}.css`, 'utf8'));
/** The app's root registers these icons, once. */
const lasting_icons = ['star-fill', 'x-circle'];

type WithIcons = Window & { Ionicons?: { map: Map<string, string> } };

const expect_later = expect.configure({ soft: true }).poll;

/** Removes the styles and icons of earlier pages, as if the app started with the next page. */
export async function forget_earlier_pages(page: Page): Promise<void> {
  await page.evaluate(
    ({ sheets, lasting_icons }) => {
      for (const style of document.head.querySelectorAll('style'))
        if (sheets.includes(style.textContent)) style.remove();
      const icons = (window as WithIcons).Ionicons!.map;
      for (const name of icons.keys()) if (!lasting_icons.includes(name)) icons.delete(name);
    },
    { sheets, lasting_icons },
  );
}

/** Every icon has its drawing, and no style sheet of another page changes the layout or the colours of this one. */
export async function expect_own_look(page: Page, where: string): Promise<void> {
  const without_drawing = () =>
    page.evaluate(() =>
      [...document.querySelectorAll('ion-icon[name]')]
        .filter((icon) => icon.checkVisibility() && !icon.shadowRoot?.querySelector('svg'))
        .map((icon) => icon.getAttribute('name')),
    );
  await expect_later(without_drawing, `${where}: icons without a drawing`).toEqual([]);

  const changed = await page.evaluate((sheets) => {
    const add = (text: string): HTMLStyleElement => {
      const style = document.createElement('style');
      style.textContent = text;
      return document.head.insertBefore(style, document.getElementById('custom_style'));
    };
    const look = (element: Element): string => {
      const { x, y, width, height } = element.getBoundingClientRect();
      const { color, backgroundColor } = getComputedStyle(element);
      return [...[x, y, width, height].map(Math.round), color, backgroundColor].join(' ');
    };
    // Synchronous, so that no animation changes anything in between. A transition would hide a changed colour.
    const no_transitions = add('*, *::before, *::after { transition: none !important; }');
    const present = [...document.head.querySelectorAll('style')].map((style) => style.textContent);
    const shown = [...document.body.querySelectorAll('*')].filter((element) => element.checkVisibility());
    const before = shown.map(look);
    for (const sheet of sheets) if (!present.includes(sheet)) add(sheet);
    const at = shown.findIndex((element, at) => look(element) !== before[at]);
    const change = at < 0 ? '' : `${before[at]!} => ${look(shown[at]!)} ${shown[at]!.outerHTML.slice(0, 160)}`;
    no_transitions.remove();
    return change;
  }, sheets);
  expect.soft(changed, `${where}: changed by another page's sheet`).toBe('');
}
