import { effect, inject } from '@angular/core';

import { CommonService } from '../core/common';
import { ConstantService } from '../core/shop/constant';
import { browser_name } from '../core/device/browser';
import { on_phone } from '../core/device/platform';

/**
 * Classes of the page's body by which the app's styles, and those of the shops, know where the app runs, whether it is dark
 * outside, whether somebody types, and whether there is an app at all.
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

  // A phone tells of its keyboard before it comes and goes; in a browser only the framework notices.
  for (const shown of ['keyboardWillShow', 'ionKeyboardDidShow']) {
    addEventListener(shown, () => classList.add('keyboard-open'));
  }
  for (const hidden of ['keyboardWillHide', 'ionKeyboardDidHide']) {
    addEventListener(hidden, () => classList.remove('keyboard-open'));
  }

  effect(() => classList.toggle('app-issue-page', common.current_page_name === 'AppIssuePage'));
}
