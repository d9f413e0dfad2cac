import { computed, Directive, effect, inject, input, TemplateRef, Type, ViewContainerRef } from '@angular/core';

import type { CachedRecord } from '../cache/cached-record';
import { EmptyState } from './empty-state';
import { PlaceholderCard } from './placeholder-card';
import { PlaceholderRows } from './placeholder-rows';

const placeholders: Record<'card' | 'rows', Type<unknown>> = { card: PlaceholderCard, rows: PlaceholderRows };

/** Renders a record once it has loaded. Until then it shows a placeholder, and after a failure a message. */
@Directive({ selector: '[record][recordOf]' })
export class RecordOf<T> {
  readonly recordOf = input.required<Pick<CachedRecord<T>, 'value' | 'loading'>>();
  /** What the record will look like. */
  readonly recordPlaceholder = input<'card' | 'rows'>('card');

  static ngTemplateContextGuard<T>(_record: RecordOf<T>, context: unknown): context is { $implicit: T };
  static ngTemplateContextGuard(): boolean {
    return true;
  }

  constructor() {
    const container = inject(ViewContainerRef);
    const draw = inject<TemplateRef<{ $implicit: T }>>(TemplateRef);
    const value = computed(() => this.recordOf().value());
    const state = computed(() => (value() !== null ? 'loaded' : this.recordOf().loading() ? 'loading' : 'failed'));
    // The template reads the record's signal, so it renders again when the value changes.
    const context = {
      get $implicit() {
        return value()!;
      },
    };
    effect(() => {
      const now = state();
      container.clear();
      if (now === 'loaded') container.createEmbeddedView(draw, context);
      else if (now === 'loading') container.createComponent(placeholders[this.recordPlaceholder()]);
      else container.createComponent(EmptyState).setInput('failed', true);
    });
  }
}
