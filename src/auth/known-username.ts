import { Component, input } from '@angular/core';

/** Tells a password manager whose password is asked for, where the address isn't a field of the form. */
@Component({
  selector: 'known-username',
  template: `
    <input
      class="sr-only"
      type="email"
      autocomplete="username"
      tabindex="-1"
      aria-hidden="true"
      readonly
      [value]="email()"
    />
  `,
  host: { class: 'sr-only' },
})
export class KnownUsername {
  readonly email = input.required<string>();
}
