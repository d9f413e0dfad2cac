import { Component, computed, effect, inject, input, untracked } from '@angular/core';

import { CommonService } from '../common';
import { Frame } from './frame';

const pictures = {
  empty: 'assets/imgs/empty.svg',
  failed: 'assets/imgs/failed.svg',
  offline: 'assets/imgs/offline.svg',
};

/** Replaces content that is empty or failed to load. What the customer can do about it goes inside. */
@Component({
  selector: 'empty-state',
  template: `
    <img [src]="picture()" alt="" />
    <h2>{{ words().title }}</h2>
    @if (words().text; as text) {
      <p>{{ text }}</p>
    }
    <ng-content />
  `,
  host: { class: 'empty' },
})
export class EmptyState {
  readonly title = input('');
  readonly text = input('');
  /** The content failed to load. */
  readonly failed = input(false);

  private readonly common = inject(CommonService);
  private readonly kind = computed(() =>
    !this.failed() ? 'empty' : this.common.is_internet_available ? 'failed' : 'offline',
  );
  protected readonly picture = computed(() => pictures[this.kind()]);
  protected readonly words = computed(() => {
    const kind = this.kind();
    if (kind === 'offline') return { title: 'No internet connection', text: 'This loads once you’re back online.' };
    if (kind === 'failed') return { title: 'This didn’t load', text: 'Pull down to try again.' };
    return { title: this.title(), text: this.text() };
  });

  constructor() {
    const frame = inject(Frame, { optional: true });
    let was_offline = false;
    effect(() => {
      const kind = this.kind();
      if (was_offline && kind === 'failed') untracked(() => void frame?.refresh()?.());
      was_offline = kind === 'offline';
    });
  }
}
