import { isDevMode, provideBrowserGlobalErrorListeners } from '@angular/core';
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

import { ACTION_KINDS } from './core/api';
import { on_phone } from './core/device/platform';
import { PAGE_ROWS } from './core/page-rows';
import { action_kinds } from './shell/action-kinds';
import { AppRoot } from './shell/app-root';
import { FreshPageStrategy } from './shell/fresh-page-strategy';
import { provide_framework } from './shell/framework';
import { page_table } from './shell/page-table';
import { routes } from './shell/routes';

bootstrapApplication(AppRoot, {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provide_framework(),
    { provide: ACTION_KINDS, useValue: action_kinds },
    { provide: PAGE_ROWS, useValue: page_table },
    { provide: RouteReuseStrategy, useClass: FreshPageStrategy },
    provideRouter(
      routes,
      withHashLocation(),
      withComponentInputBinding(),
      withDisabledInitialNavigation(),
      withRouterConfig({ onSameUrlNavigation: 'reload' }),
    ),
    // On phones the files are on the device anyway, and a worker would go on serving the version before an update.
    provideServiceWorker('ngsw-worker.js', { enabled: !isDevMode() && !on_phone }),
  ],
}).catch((error: unknown) => console.error(error));
