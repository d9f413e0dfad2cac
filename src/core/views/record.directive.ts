import { Directive, effect, inject, input, TemplateRef, ViewContainerRef } from '@angular/core';

import type { CachedRecord } from '../cached-record';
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
    let context: { $implicit: T } | undefined;
    effect(() => {
      const value = this.recordOf().value();
      if (value && context) context.$implicit = value;
      else {
        place.clear();
        context = value ? { $implicit: value } : undefined;
        if (context) place.createEmbeddedView(draw, context);
        else if (this.recordOf().loading()) place.createComponent(PlaceholderRows);
        else place.createComponent(EmptyState).setInput('failed', true);
      }
    });
  }
}
