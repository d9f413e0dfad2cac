/*
 * Places the card service's fields inside the app's own layout and tracks whether they are
 * complete. After the first render, `mount` opens the fields and stores them in `setup.entry`,
 * which the parent then uses through `setup`. The service reports errors per field through a
 * callback into the `errors` signal. Loading may be slow, fail, or outlive the component, so
 * `is_missing`, `mounting` and `is_destroyed` together decide what happens to a late result.
 */
import { afterNextRender, Component, computed, DestroyRef, ElementRef, inject, model, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';

import { CommonService } from '../../core/common';
import { type CardColours, card_parts, type CardPart, open_card_entry } from '../../core/device/card-entry';
import { in_time } from '../../core/device/in-time';
import { use_styles } from '../../core/look/styles';
import { Field } from '../../core/views/field.directive';
import { Run } from '../../core/views/run.directive';
import money from '../../theme/money.css';
import { CardSetup } from './card-setup';

/**
 * Shared by all instances and as long-lived as the app, so each instance must remove its own
 * listener.
 */
const dark_scheme = matchMedia('(prefers-color-scheme: dark)');

/**
 * The fields of a new card. The card service provides number, expiry and security code; the ZIP is the app's own field.
 */
@Component({
  selector: 'card-fields',
  imports: [Field, IonButton, IonInput, Run],
  template: `
    @if (is_missing()) {
      <p class="small alarm" role="alert">The card fields didn’t load.</p>
      <ion-button fill="outline" [run]="mount">Try again</ion-button>
    }
    @for (line of lines; track line) {
      <div class="form-row" [hidden]="is_missing() && !$last">
        <div class="of-service" [hidden]="is_missing()">
          <div class="form-row">
            @for (part of line; track part) {
              <div class="card-field"></div>
            }
          </div>
          @for (part of line; track part) {
            @if (errors()[part]; as error) {
              <p class="small alarm" role="alert">{{ error }}</p>
            }
          }
        </div>
        @if ($last) {
          <!-- Without a floating label, like the fields beside it. -->
          <ion-input field="zip" aria-label="ZIP" placeholder="ZIP" [(text)]="zip" />
        }
      </div>
    }
  `,
  host: { class: 'form', role: 'group', 'aria-label': 'Card' },
})
export class CardFields {
  readonly zip = model('');

  /**
   * Must be created while the component is being constructed, because `CardSetup` calls `inject`.
   * Creating it also starts fetching the first secret.
   */
  readonly setup = new CardSetup();
  protected readonly lines: CardPart[][] = [['number'], ['expiry', 'cvc']];
  /** The service's error for each field that the customer has changed; "" if it is valid. */
  protected readonly errors = signal<Partial<Record<CardPart, string>>>({});
  /**
   * A field the customer hasn't touched has no entry in `errors`, and undefined isn't "". With {
   * number: '', expiry: '' } the missing `cvc` therefore keeps this false. A ZIP of spaces counts
   * as empty.
   */
  readonly complete = computed(() => card_parts.every((part) => this.errors()[part] === '') && !!this.zip().trim());

  private readonly common = inject(CommonService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** The card service didn't load. */
  protected readonly is_missing = signal(false);
  private is_destroyed = false;
  /**
   * The attempt under way, shared by overlapping calls of `mount`; undefined between attempts.
   */
  private mounting: Promise<void> | undefined;

  constructor() {
    use_styles(money);
    // Does nothing until the fields have loaded; `open` passes the colours of that moment anyway.
    const restyle = (): void => this.setup.entry?.restyle(this.colours());
    dark_scheme.addEventListener('change', restyle);
    inject(DestroyRef).onDestroy(() => {
      this.is_destroyed = true;
      dark_scheme.removeEventListener('change', restyle);
      this.setup.entry?.destroy();
    });
    // The fields need their `.card-field` elements, which exist only after rendering.
    afterNextRender(() => void this.mount());
  }

  /** Loads the service's fields. Keeps those that have loaded: the customer may have typed into them. */
  readonly mount = async (): Promise<void> => {
    if (this.setup.entry) return;
    // A retry during a slow attempt joins it. Opening a second one would put two sets of fields
    // into the same places.
    this.mounting ??= this.open();
    // On a weak line the fields may still appear later.
    await in_time(this.mounting, 'https://js.stripe.com/').catch(() => this.is_missing.set(true));
  };

  private async open(): Promise<void> {
    const { stripe_key: key = '', stripe_connected_account_id: connected_account = '' } = this.common.shop_info;
    // Relies on document order, which follows `lines`: number first, then expiry and cvc. Changing
    // `lines` means changing this too.
    const [number, expiry, cvc] = this.element.querySelectorAll<HTMLElement>('.card-field');
    const places = { number: number!, expiry: expiry!, cvc: cvc! };
    const entry = await open_card_entry({ key, connected_account }, places, this.colours(), (part, error) =>
      this.errors.update((errors) => ({ ...errors, [part]: error })),
    );
    // Cleared so that, if no entry came back, the next `mount` starts a new attempt.
    this.mounting = undefined;
    // The component went away while loading. `onDestroy` found no entry then, so the late one has
    // to be destroyed here.
    if (this.is_destroyed) entry?.destroy();
    else {
      this.setup.entry = entry;
      // Also takes back the message if the time limit had passed but the fields arrived after all.
      this.is_missing.set(!entry);
    }
  }

  /**
   * The shop's colours, or those of the app's other fields. The theme passes their placeholder colour as `caret-color`.
   */
  private colours(): CardColours {
    const shop = this.common.shop_info;
    const style = getComputedStyle(this.element.querySelector('.card-field')!);
    // Each colour falls back on its own: a shop that sets only a text colour keeps it and gets
    // background and placeholder from the computed style of the field.
    const [text, background, placeholder] = dark_scheme.matches
      ? [shop.dark_mode_text_color, shop.dark_mode_field_color, shop.dark_mode_field_placeholder_color]
      : [shop.linkcolor, shop.field_background_color, shop.field_placeholder_color];
    return {
      text: text || style.color,
      background: background || style.backgroundColor,
      placeholder: placeholder || style.caretColor,
    };
  }
}
