/*
 * Sets up the browser tests in e2e, which run on an emulated phone against the local platform that
 * Playwright starts for them.
 */
import { defineConfig, devices } from '@playwright/test';

import { findBrowser } from './tools/browser.mjs';

/**
 * Goes into the server's command, the address Playwright waits for and the base URL, so the three
 * agree when PORT replaces 4210.
 */
const port = Number(process.env['PORT'] ?? 4210);

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  forbidOnly: !!process.env['CI'],
  workers: 6,
  timeout: 60_000,
  // A busy machine can fail a test once. A real fault fails it twice.
  retries: 1,
  expect: { timeout: 10_000 },
  reporter: 'list',
  use: {
    ...devices['Pixel 7'],
    viewport: { width: 390, height: 844 },
    baseURL: `http://localhost:${port}`,
    actionTimeout: 10_000,
    serviceWorkers: 'block',
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: findBrowser(),
      args: ['--disable-quic', '--disable-background-networking', '--disable-component-update', '--disable-sync'],
    },
  },
  webServer: {
    command: `node platform/main.ts ${port}`,
    url: `http://localhost:${port}/`,
    reuseExistingServer: !process.env['CI'],
  },
});
