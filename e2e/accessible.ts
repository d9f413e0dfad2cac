import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

import { expect, type Page } from '@playwright/test';
import type { AxeResults, RunOptions } from 'axe-core';

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
const rules = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

type WithAxe = Window & { axe?: { run(where: Document, options: RunOptions): Promise<AxeResults> } };

async function check(page: Page, where: string, runOnly: string[]): Promise<void> {
  const found = await page.evaluate(async (runOnly) => {
    const { axe } = window as WithAxe;
    const { violations } = await axe!.run(document, { runOnly, resultTypes: ['violations'], iframes: false });
    return violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html.slice(0, 160)).join(' ')}`);
  }, runOnly);
  expect.soft(found, where).toEqual([]);
}

async function show(page: Page, colorScheme: 'light' | 'dark'): Promise<void> {
  if (await page.evaluate((scheme) => matchMedia(`(prefers-color-scheme: ${scheme})`).matches, colorScheme)) return;
  await page.emulateMedia({ colorScheme });
  // Colours fade from day to night. Where there is much to paint, that takes its time.
  await page.waitForTimeout(300);
  await page.waitForFunction(() => document.getAnimations().every((running) => !(running instanceof CSSTransition)));
}

/** Looks at the whole screen by day, and at its colours by night. */
export async function expect_accessible(page: Page, where: string): Promise<void> {
  // The page keeps it until the app starts anew.
  if (!(await page.evaluate(() => !!(window as WithAxe).axe))) await page.evaluate(axe);
  await show(page, 'light');
  await check(page, where, rules);
  await show(page, 'dark');
  await check(page, `${where}, by night`, ['color-contrast']);
  await show(page, 'light');
}
