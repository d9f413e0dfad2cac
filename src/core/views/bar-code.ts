import { Component, effect, input, signal } from '@angular/core';

/** A code as text, and as a bar code (CODE128) for the shop's scanner. */
@Component({
  selector: 'bar-code',
  template: `
    @if (image(); as image) {
      <img class="barcode" [src]="image" [alt]="'Barcode ' + code()" />
    } @else if (image() === undefined) {
      <div class="barcode"></div>
    }
    <p class="barcode-text">{{ code() }}</p>
  `,
})
export class BarCode {
  readonly code = input.required<string>();

  /** undefined while it is being drawn; empty when the code can only be shown as text. */
  protected readonly image = signal<string | undefined>(undefined);

  constructor() {
    effect(() => void this.draw(this.code()));
  }

  private async draw(code: string): Promise<void> {
    const image = await textToBase64Barcode(code).catch(() => '');
    if (code === this.code()) this.image.set(image);
  }
}

/** A picture with the white margins that a scanner needs. Fails for a text that CODE128 can't represent. */
async function textToBase64Barcode(text: string): Promise<string> {
  const { default: draw } = await import('jsbarcode');
  const canvas = document.createElement('canvas');
  draw(canvas, text, {
    format: 'CODE128',
    displayValue: false,
    width: 4,
    margin: 0,
    marginLeft: 40,
    marginRight: 40,
  });
  return canvas.toDataURL('image/png');
}
