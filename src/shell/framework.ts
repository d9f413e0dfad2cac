import { EnvironmentProviders, makeEnvironmentProviders, provideEnvironmentInitializer } from '@angular/core';
import { initialize, isPlatform } from '@ionic/core/components';

const config = {
  mode: 'ios',
  hardwareBackButton: true,
  innerHTMLTemplatesEnabled: true,
  // Other phones keep the field in sight above the keyboard by themselves.
  inputShims: isPlatform('ios') && isPlatform('mobile'),
} as const;

/**
 * Sets the screen framework up. Its own function for this brings the dialogs into the first bundle; here they come with
 * the first dialog.
 */
export function provide_framework(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideEnvironmentInitializer(() => {
      // Elements are drawn by the browser itself, so nothing has to be hidden until they are.
      document.documentElement.classList.add('ion-ce');
      initialize(config);
    }),
  ]);
}
