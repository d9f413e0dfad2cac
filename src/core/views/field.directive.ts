import { computed, Directive, effect, ElementRef, inject, input, model, OnInit, signal } from '@angular/core';

import { phone_ok } from '../format';
import { isEmail } from '../text';

interface Kind {
  /** Takes out what can't belong there, as it is typed. */
  clean?: (text: string) => string;
  /** The keyboard, and what the device may fill in. */
  properties: Partial<HTMLIonInputElement>;
  passes?: (text: string) => boolean;
  /** What the field says, once it is left, of a text that can't be right. */
  error?: string;
}

const email = (autocomplete: 'email' | 'username' | 'off'): Kind => ({
  properties: { type: 'email', inputmode: 'email', autocapitalize: 'off', autocomplete },
  passes: isEmail,
  error: 'Please enter a whole e-mail address.',
});
const phone = (autocomplete: 'tel-national' | 'off'): Kind => ({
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
  /** Somebody else's: the device knows only its owner's. */
  friend_email: email('off'),
  friend_phone: phone('off'),
  password: password('current-password'),
  new_password: password('new-password'),
  code: { properties: { inputmode: 'numeric', autocomplete: 'one-time-code' } },
  year: {
    properties: { inputmode: 'numeric', autocomplete: 'off', maxlength: 4 },
    clean: (text) => text.replace(/\D/g, ''),
  },
  zip: { properties: { type: 'tel', autocomplete: 'postal-code' } },
  amount: { properties: { type: 'tel', autocomplete: 'off' } },
  promo_code: { properties: { autocomplete: 'off', autocapitalize: 'characters', spellcheck: false } },
  license: { properties: { autocomplete: 'off', autocapitalize: 'characters' } },
  vin: {
    properties: { autocomplete: 'off', autocapitalize: 'characters', spellcheck: false },
    clean: (text) => text.replaceAll(' ', ''),
  },
  words: { properties: { autocapitalize: 'sentences', autocomplete: 'off' } },
  invoice_number: { properties: { autocomplete: 'off' } },
} satisfies Record<string, Kind>;

/** Sets an `ion-input` up as a field of its kind, and joins it to a text. */
@Directive({
  selector: 'ion-input[field]',
  host: { '(ionInput)': 'take_over()', '(ionBlur)': 'left.set(true)' },
})
export class Field implements OnInit {
  readonly field = input.required<keyof typeof kinds>();
  readonly text = model.required<string>();
  /** What only the form, the shop or the server knows to be wrong with it. */
  readonly error = input('');

  protected readonly left = signal(false);
  private readonly element = inject<ElementRef<HTMLIonInputElement>>(ElementRef).nativeElement;
  private readonly kind = computed<Kind>(() => kinds[this.field()]);

  constructor() {
    effect(() => (this.element.value = this.text()));
    effect(() => this.show_error());
  }

  ngOnInit(): void {
    Object.assign(this.element, this.kind().properties);
  }

  protected take_over(): void {
    const typed = String(this.element.value ?? '');
    const text = this.kind().clean?.(typed) ?? typed;
    if (text !== typed) this.element.value = text;
    this.text.set(text);
  }

  /** Whether it may stay empty is the form's matter. */
  private show_error(): void {
    const { passes, error } = this.kind();
    const wrong = !!this.error() || (this.text() !== '' && !!passes && !passes(this.text()));
    this.element.errorText = this.error() || error;
    // The framework goes by its own classes, which it keeps copying from those of Angular's forms.
    for (const prefix of ['ion', 'ng']) {
      this.element.classList.toggle(`${prefix}-invalid`, wrong);
      this.element.classList.toggle(`${prefix}-touched`, this.left() || !!this.error());
    }
  }
}
