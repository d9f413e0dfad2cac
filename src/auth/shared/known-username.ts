import { Component, input } from '@angular/core';

/** Tells a password manager which account the form is for, when the address isn't one of its fields. */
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
