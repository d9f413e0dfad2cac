import { App } from '@capacitor/app';
import { Keyboard } from '@capacitor/keyboard';
import { StatusBar, Style } from '@capacitor/status-bar';

import { device_type } from './platform';

/** Sets up the phone's status bar, keyboard and back button. */
export async function set_up_screen(bar_color: string): Promise<void> {
  await StatusBar.setStyle({ style: Style.Default });
  if (device_type === 'ios') {
    // The status bar is transparent, with dark text in the light theme: on a coloured bar that would be unreadable.
    await Keyboard.setAccessoryBarVisible({ isVisible: true });
  } else {
    // Without a listener the button goes back in the web view's own history.
    await App.addListener('backButton', () => undefined);
    await StatusBar.setOverlaysWebView({ overlay: false });
    if (bar_color) await StatusBar.setBackgroundColor({ color: bar_color });
  }
  await StatusBar.show();
}
