import { inject } from '@angular/core';

import { CachedRecord, cached_record } from '../core/cache/cached-record';
import { cached_value } from '../core/cache/cache';
import { in_garage } from '../vehicles/shared/garage';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import type { HistoryMode, ServiceHistoryItem, ServiceItemLine, ServiceRecordDetails, ServiceTag } from './actions';
import { change_in_histories, VisitKey } from './visits';

/** What a request for a visit's details sends. */
export interface RecordKey extends VisitKey {
  vehicle_filter: string;
  mode: HistoryMode;
}

/** A visit's details, and all tags that the shop offers. */
export interface ServiceRecord extends ServiceRecordDetails {
  service_item: ServiceItemLine[];
  tags_data: ServiceTag[];
}

const name_of = ({ manual_service_id, ronumber }: VisitKey) => in_garage(`visit_${manual_service_id}_${ronumber}`);

/** The cached visit; null if it wasn't loaded, or its reload has failed. */
export function loaded_visit(key: VisitKey): ServiceRecord | null {
  return cached_value<ServiceRecord>(name_of(key)).value();
}

/** Call it after a save: it updates the visit's details and its row in every list. */
export function change_visit(key: VisitKey, changes: Partial<ServiceHistoryItem>): void {
  cached_value<ServiceRecord>(name_of(key)).change((visit) => ({ ...visit, ...changes }));
  change_in_histories(key, changes);
}

/** The details of a visit, for a page or dialog. */
export function service_record(of: () => RecordKey, { has_fields = false } = {}): CachedRecord<ServiceRecord> {
  const api = inject(VehicleApi);
  return cached_record(() => {
    const key = of();
    return {
      cache: name_of(key),
      action: 'get_single_service_details',
      send: key,
      read: ({ single_service_details: visit, tags_data }) =>
        visit && { ...visit, service_item: visit.service_item || [], tags_data: tags_data || [] },
      refused: (status) => api.handle_status(status),
      has_fields,
    };
  });
}
