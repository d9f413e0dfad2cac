import { Component, effect, input, signal } from '@angular/core';

/** A code as the shop's scanner reads it (CODE128), and as text. */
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

  /** undefined: on its way. Empty: there is only the text. */
  protected readonly image = signal<string | undefined>(undefined);

  constructor() {
    effect(() => void this.draw(this.code()));
  }

  private async draw(code: string): Promise<void> {
    const image = await textToBase64Barcode(code).catch(() => '');
    if (code === this.code()) this.image.set(image);
  }
}

/** A picture with the white edges that a scanner looks for. Fails on a text that CODE128 can't hold. */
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
