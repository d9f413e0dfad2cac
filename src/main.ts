/*
 * Starts the app: it creates `AppRoot` with the services, page tables and router settings that
 * apply everywhere. Pages have their address behind a "#", and route parameters arrive as inputs
 * of the page components. The router doesn't open a page by itself at the start, so other code has
 * to begin the first navigation.
 */
import { ErrorHandler, isDevMode, provideBrowserGlobalErrorListeners } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withDisabledInitialNavigation,
  withHashLocation,
  withRouterConfig,
} from '@angular/router';
import { provideServiceWorker } from '@angular/service-worker';
import { from } from 'rxjs';

import { ACTION_KINDS } from './core/server/api';
import { on_phone } from './core/device/platform';
import { MORE_PAGE_ROWS, PAGE_ROWS } from './core/pages/page-rows';
import { pages as first_pages } from './entry/pages';
import { action_kinds } from './shell/action-kinds';
import { AppRoot } from './shell/app-root';
import { FreshPageStrategy } from './shell/fresh-page-strategy';
import { provide_framework } from './shell/framework';
import { quiet, saves_data } from './shell/quiet';
import { more_pages, routes } from './shell/routes';
import { UnhandledErrors } from './shell/unhandled-errors';

// With 'reload' a navigation to the address that is already open runs again; by default the router
// ignores it. The `catch` at the end logs a failed start.
bootstrapApplication(AppRoot, {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: UnhandledErrors },
    provide_framework(),
    { provide: ACTION_KINDS, useValue: action_kinds },
    { provide: PAGE_ROWS, useValue: first_pages },
    { provide: MORE_PAGE_ROWS, useValue: more_pages },
    { provide: RouteReuseStrategy, useClass: FreshPageStrategy },
    provideRouter(
      routes,
      withHashLocation(),
      withComponentInputBinding(),
      withDisabledInitialNavigation(),
      withRouterConfig({ onSameUrlNavigation: 'reload' }),
    ),
    // Not on phones: their files are on the device, and a worker would serve the previous version after an update. The
    // worker downloads the whole app, so it waits until the first page has loaded.
    provideServiceWorker('ngsw-worker.js', {
      enabled: !isDevMode() && !on_phone && !saves_data(),
      // A function, so the wait begins only when the worker is due to be registered. Registration
      // follows once the promise resolves.
      registrationStrategy: () => from(quiet()),
    }),
  ],
}).catch((error: unknown) => console.error(error));
