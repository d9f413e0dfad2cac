import { Component, computed, input, signal } from '@angular/core';

import { ServerHtml } from '../markup/server-html';

/** A long note that somebody has typed. It is cut until the customer taps "More". */
@Component({
  selector: 'read-more',
  imports: [ServerHtml],
  template: `
    <server-html
      class="typed-text"
      [html]="text()"
      [find_links]="true"
      [cut]="isCollapsed() ? maxLength() : undefined"
    />
    @if (is_long() && showToggleButton()) {
      <button class="link" type="button" [attr.aria-expanded]="!isCollapsed()" (click)="toggleView()">
        {{ isCollapsed() ? 'More' : 'Less' }}
      </button>
    }
  `,
})
export class ReadMore {
  readonly text = input('');
  readonly maxLength = input(100);
  readonly showToggleButton = input(false);

  protected readonly isCollapsed = signal(true);
  /** Leaves out tags, as the cut doesn't count them either. */
  protected readonly is_long = computed(() => this.text().replace(/<[^>]*>/g, '').length > this.maxLength());

  protected toggleView(): void {
    this.isCollapsed.update((collapsed) => !collapsed);
  }
}
