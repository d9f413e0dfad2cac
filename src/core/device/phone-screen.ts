import { App } from '@capacitor/app';
import { Keyboard } from '@capacitor/keyboard';
import { StatusBar, Style } from '@capacitor/status-bar';

import { device_type } from './platform';

/** Sets up what surrounds the page on a phone: the bar with the clock, the keyboard, the back button. */
export async function set_up_screen(bar_color: string): Promise<void> {
  await StatusBar.setStyle({ style: Style.Default });
  if (device_type === 'ios') {
    // The clock stands on the page itself, dark by day: on a bar with a colour of its own it couldn't be read.
    await Keyboard.setAccessoryBarVisible({ isVisible: true });
  } else {
    // As long as nobody listens, the button leafs through the pages of the web view by itself.
    await App.addListener('backButton', () => undefined);
    await StatusBar.setOverlaysWebView({ overlay: false });
    if (bar_color) await StatusBar.setBackgroundColor({ color: bar_color });
  }
  await StatusBar.show();
}
