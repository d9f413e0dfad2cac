import { inject } from '@angular/core';

import { CommonService } from '../core/common';
import { escape_html } from '../core/text/text';
import { UiService } from '../core/popups/ui';

/** Shows the notice from the start address once. It is escaped, as anybody can write such an address. */
export function show_handed_over_notice(): void {
  const common = inject(CommonService);
  const ui = inject(UiService);
  const [, kind, message] = /^(.*?)_(.*)$/s.exec(from_base64(common.loginform_msg_type)) ?? [];
  common.loginform_msg_type = '';
  if (!message) return;
  void ui.show_toast_success_error_msg({ message: escape_html(message), status: kind === 's' ? 'success' : 'error' });
}

/** Returns an empty text if the input isn't Base64. */
function from_base64(text: string): string {
  try {
    const bytes = Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
    return new TextDecoder().decode(bytes);
  } catch {
    return '';
  }
}
