import { computed, Directive, effect, inject, input, TemplateRef, ViewContainerRef } from '@angular/core';

import type { CachedRecord } from '../cache/cached-record';
import { EmptyState } from './empty-state';
import { PlaceholderRows } from './placeholder-rows';

/** Draws a record once it is there; before that it says that it is on its way, or that it didn't come. */
@Directive({ selector: '[record][recordOf]' })
export class RecordOf<T> {
  readonly recordOf = input.required<Pick<CachedRecord<T>, 'value' | 'loading'>>();

  static ngTemplateContextGuard<T>(_record: RecordOf<T>, context: unknown): context is { $implicit: T };
  static ngTemplateContextGuard(): boolean {
    return true;
  }

  constructor() {
    const place = inject(ViewContainerRef);
    const draw = inject<TemplateRef<{ $implicit: T }>>(TemplateRef);
    const value = computed(() => this.recordOf().value());
    const state = computed(() => (value() !== null ? 'there' : this.recordOf().loading() ? 'coming' : 'failed'));
    // The template reads the record's signal, so it redraws by itself when another value comes.
    const context = {
      get $implicit() {
        return value()!;
      },
    };
    effect(() => {
      const now = state();
      place.clear();
      if (now === 'there') place.createEmbeddedView(draw, context);
      else if (now === 'coming') place.createComponent(PlaceholderRows);
      else place.createComponent(EmptyState).setInput('failed', true);
    });
  }
}
