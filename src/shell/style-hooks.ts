import { effect, inject } from '@angular/core';

import { CommonService } from '../core/common';
import { ConstantService } from '../core/shop/constant';
import { browser_name } from '../core/device/browser';
import { on_phone } from '../core/device/platform';

/**
 * Sets classes on the body, for the app's styles and those of the shops: on which device the app runs, whether it is in
 * dark mode, whether the keyboard is open, and whether the app has failed to start.
 */
export function set_style_hooks(): void {
  const common = inject(CommonService);
  const { classList } = document.body;
  classList.add(inject(ConstantService).body_class);
  if (!on_phone) classList.add('app-browser', `platform-${browser_name()}`);

  const dark = matchMedia('(prefers-color-scheme: dark)');
  const follow = () => classList.toggle('dark', dark.matches);
  dark.addEventListener('change', follow);
  follow();

  // A phone announces its keyboard before that moves. In a browser only Ionic detects one.
  for (const shown of ['keyboardWillShow', 'ionKeyboardDidShow']) {
    addEventListener(shown, () => classList.add('keyboard-open'));
  }
  for (const hidden of ['keyboardWillHide', 'ionKeyboardDidHide']) {
    addEventListener(hidden, () => classList.remove('keyboard-open'));
  }

  effect(() => classList.toggle('app-issue-page', common.current_page_name === 'AppIssuePage'));
}
