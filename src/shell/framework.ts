import { EnvironmentProviders, makeEnvironmentProviders, provideEnvironmentInitializer } from '@angular/core';
import { initialize, isPlatform } from '@ionic/core/components';

const config = {
  mode: 'ios',
  hardwareBackButton: true,
  innerHTMLTemplatesEnabled: true,
  // Other phones scroll the field above the keyboard by themselves.
  inputShims: isPlatform('ios') && isPlatform('mobile'),
  // The style sheets end the app's own animations. Ionic moves menus and dialogs by script.
  ...(matchMedia('(prefers-reduced-motion: reduce)').matches && { animated: false }),
} as const;

/** Sets up Ionic, without its own function for this: that would put the dialogs' code into the first bundle. */
export function provide_framework(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideEnvironmentInitializer(() => {
      // Without this class Ionic's styles hide the page until its elements have loaded.
      document.documentElement.classList.add('ion-ce');
      initialize(config);
    }),
  ]);
}
