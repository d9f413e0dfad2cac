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

import { on_phone } from './core/device/platform';
import { AppRoot } from './shell/app-root';
import { FreshPageStrategy } from './shell/fresh-page-strategy';
import { provide_framework } from './shell/framework';
import { routes } from './shell/routes';

bootstrapApplication(AppRoot, {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provide_framework(),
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
