import { computed, Directive, inject, input } from '@angular/core';

import { Pages } from '../core/pages/pages';
import type { RecordKey } from './service-record';
import { history_mode } from './visits';

const id = (parameter: string | undefined) => parameter ?? '';

/** A page about one visit, which its query parameters name. */
@Directive()
export abstract class VisitPage {
  readonly vehicle_filter = input.required<string>();
  readonly manual_service_id = input('', { transform: id });
  readonly ronumber = input('', { transform: id });
  /** The segment of the history that opened the visit. */
  readonly mode = input('all', { transform: history_mode });

  protected readonly pages = inject(Pages);
  protected readonly key = computed((): RecordKey => ({
    vehicle_filter: this.vehicle_filter(),
    manual_service_id: this.manual_service_id(),
    ronumber: this.ronumber(),
    mode: this.mode(),
  }));

  /** Opens another page about the same visit. */
  protected go_to(path: '/view-single-service-details' | '/edit-manual-service'): Promise<boolean> {
    return this.pages.go(path, { ...this.key() });
  }
}
