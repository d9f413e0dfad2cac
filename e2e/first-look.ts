import { readFileSync } from 'node:fs';

import { expect, type Page } from '@playwright/test';

/** These come with the pages that need them, and stay. */
const sheets = ['cars', 'contact', 'money', 'shop'].map((name) => readFileSync(`src/theme/${name}.css`, 'utf8'));
/** What the app's root has registered for the whole run. */
const lasting_icons = ['star-fill', 'x-circle'];

type WithIcons = Window & { Ionicons?: { map: Map<string, string> } };

const expect_later = expect.configure({ soft: true }).poll;

/** Takes away what earlier pages have left, so that the next one has no more than when the app opens with it. */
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

/** The screen has all its drawings, and no sheet of another page moves anything or changes its colour. */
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
    // All in one go: nothing that moves by itself gets in between. A colour that fades would still be the old one.
    const unmoved = add('*, *::before, *::after { transition: none !important; }');
    const there = [...document.head.querySelectorAll('style')].map((style) => style.textContent);
    const shown = [...document.body.querySelectorAll('*')].filter((element) => element.checkVisibility());
    const alone = shown.map(look);
    for (const sheet of sheets) if (!there.includes(sheet)) add(sheet);
    const at = shown.findIndex((element, at) => look(element) !== alone[at]);
    const change = at < 0 ? '' : `${alone[at]!} => ${look(shown[at]!)} ${shown[at]!.outerHTML.slice(0, 160)}`;
    unmoved.remove();
    return change;
  }, sheets);
  expect.soft(changed, `${where}: changed by another page's sheet`).toBe('');
}
