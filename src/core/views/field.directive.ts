import { computed, Directive, effect, ElementRef, inject, input, model, OnInit, signal } from '@angular/core';

import { currencyFormat, numberFormat, onlyDigits, phone as write_phone, phone_ok } from '../text/format';
import { isEmail } from '../text/text';

interface Kind {
  /** Formats the text while the customer types. */
  format?: (text: string) => string;
  /** Formats texts from elsewhere, too. */
  formats_all?: true;
  /** The keyboard, and what the device may fill in. */
  properties: Partial<HTMLIonInputElement>;
  passes?: (text: string) => boolean;
  /** The error that the field shows for a wrong text, once the customer has left it. */
  error?: string;
}

const email = (autocomplete: 'email' | 'username' | 'off'): Kind => ({
  properties: { type: 'email', inputmode: 'email', autocapitalize: 'off', autocomplete },
  passes: isEmail,
  error: 'Please enter a whole e-mail address.',
});
const phone = (autocomplete: 'tel-national' | 'off'): Kind => ({
  format: write_phone,
  properties: { type: 'tel', autocomplete, placeholder: 'xxx-xxx-xxxx' },
  passes: phone_ok,
  error: 'Please enter all ten digits.',
});
const password = (autocomplete: 'current-password' | 'new-password'): Kind => ({
  properties: { type: 'password', autocomplete },
  passes: (text) => text.length >= 6,
  error: 'Please enter 6 characters or more.',
});

const kinds = {
  name: { properties: { autocomplete: 'name', autocapitalize: 'words' } },
  first_name: { properties: { autocomplete: 'given-name', autocapitalize: 'words' } },
  last_name: { properties: { autocomplete: 'family-name', autocapitalize: 'words' } },
  email: email('email'),
  username: email('username'),
  phone: phone('tel-national'),
  /** For somebody else's data. The device can only fill in its owner's. */
  friend_email: email('off'),
  friend_phone: phone('off'),
  password: password('current-password'),
  new_password: password('new-password'),
  code: { properties: { inputmode: 'numeric', autocomplete: 'one-time-code' } },
  year: {
    properties: { inputmode: 'numeric', autocomplete: 'off', maxlength: 4 },
    format: onlyDigits,
  },
  zip: { properties: { type: 'tel', autocomplete: 'postal-code' }, format: onlyDigits },
  amount: { properties: { type: 'tel', autocomplete: 'off' }, format: currencyFormat, formats_all: true },
  mileage: { properties: { type: 'tel', autocomplete: 'off' }, format: numberFormat, formats_all: true },
  promo_code: { properties: { autocomplete: 'off', autocapitalize: 'characters', spellcheck: false } },
  license: { properties: { autocomplete: 'off', autocapitalize: 'characters' } },
  vin: {
    properties: { autocomplete: 'off', autocapitalize: 'characters', spellcheck: false },
    format: (text) => text.replaceAll(' ', ''),
  },
  words: { properties: { autocapitalize: 'sentences', autocomplete: 'off' } },
  /** The shop's own number, as printed on the invoice. */
  invoice_number: { properties: { autocomplete: 'off' } },
  /** The same where the payment creates the invoice. */
  new_invoice_number: { properties: { type: 'tel', autocomplete: 'off' }, format: onlyDigits },
} satisfies Record<string, Kind>;

/** Sets up an `ion-input` as a field of its kind, and binds it to a text. */
@Directive({
  selector: 'ion-input[field]',
  host: { '(ionInput)': 'update_text()', '(ionBlur)': 'was_left.set(true)' },
})
export class Field implements OnInit {
  readonly field = input.required<keyof typeof kinds>();
  readonly text = model.required<string>();
  /** An error that only the form, the shop or the server can find. */
  readonly error = input('');

  protected readonly was_left = signal(false);
  private readonly element = inject<ElementRef<HTMLIonInputElement>>(ElementRef).nativeElement;
  private readonly kind = computed<Kind>(() => kinds[this.field()]);

  constructor() {
    effect(() => {
      const { format, formats_all } = this.kind();
      this.element.value = format && formats_all ? format(this.text()) : this.text();
    });
    effect(() => this.show_error());
  }

  ngOnInit(): void {
    Object.assign(this.element, this.kind().properties);
  }

  protected update_text(): void {
    const typed = String(this.element.value ?? '');
    const text = this.kind().format?.(typed) ?? typed;
    if (text !== typed) this.rewrite(text);
    this.text.set(text);
  }

  /** Keeps the cursor before the same character when commas are added or removed. */
  private rewrite(text: string): void {
    const input = this.element.querySelector('input');
    const after_cursor = input?.value.slice(input.selectionEnd ?? undefined).replace(/\W/g, '').length ?? 0;
    this.element.value = text;
    if (!input || input.selectionEnd === null) return;
    input.value = text;
    let at = text.length;
    for (let left = after_cursor; left > 0 && at > 0; at--) if (/\w/.test(text[at - 1]!)) left--;
    input.setSelectionRange(at, at);
  }

  /** The form decides whether the field may stay empty. */
  private show_error(): void {
    const { passes, error } = this.kind();
    const wrong = !!this.error() || (this.text() !== '' && !!passes && !passes(this.text()));
    this.element.errorText = this.error() || error;
    // The framework styles a field by these classes, which it keeps copying from those of Angular's forms.
    for (const prefix of ['ion', 'ng']) {
      this.element.classList.toggle(`${prefix}-invalid`, wrong);
      this.element.classList.toggle(`${prefix}-touched`, this.was_left() || !!this.error());
    }
  }
}
