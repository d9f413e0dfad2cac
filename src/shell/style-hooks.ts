import { browser } from '../core/device/browser';
import { on_phone } from '../core/device/platform';

/** Classes of the page's body by which the shops' own styles know where the app runs, and whether somebody types. */
export function set_style_hooks(): void {
  const { classList } = document.body;
  if (!on_phone) classList.add('app-browser', `platform-${browser().name}`);
  addEventListener('ionKeyboardDidShow', () => classList.add('keyboard-open'));
  addEventListener('ionKeyboardDidHide', () => classList.remove('keyboard-open'));
}
