import { inject } from '@angular/core';

import { CachedRecord, cached_record } from '../core/cache/cached-record';
import { cached_value } from '../core/cache/cache';
import { in_garage } from '../vehicles/shared/garage';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import type { HistoryMode, ServiceHistoryItem, ServiceItemLine, ServiceRecordDetails, ServiceTag } from './actions';
import { change_in_histories, VisitKey } from './visits';

/** What the server wants to know of a visit. */
export interface RecordKey extends VisitKey {
  vehicle_filter: string;
  mode: HistoryMode;
}

/** A visit in full, and the tags that the shop has for any. */
export interface ServiceRecord extends ServiceRecordDetails {
  service_item: ServiceItemLine[];
  tags_data: ServiceTag[];
}

const name_of = ({ manual_service_id, ronumber }: VisitKey) => in_garage(`visit_${manual_service_id}_${ronumber}`);

/** The visit as it was loaded last; null when it never was, or its reload has failed. */
export function loaded_visit(key: VisitKey): ServiceRecord | null {
  return cached_value<ServiceRecord>(name_of(key)).value();
}

/** After a save: the visit and its row in every list tell the same. */
export function change_visit(key: VisitKey, changes: Partial<ServiceHistoryItem>): void {
  cached_value<ServiceRecord>(name_of(key)).change((visit) => ({ ...visit, ...changes }));
  change_in_histories(key, changes);
}

/** The visit that the page or dialog being built is about. */
export function service_record(of: () => RecordKey): CachedRecord<ServiceRecord> {
  const api = inject(VehicleApi);
  return cached_record(() => {
    const key = of();
    return {
      cache: name_of(key),
      action: 'get_single_service_details',
      send: key,
      read: ({ single_service_details: visit, tags_data }) =>
        visit && { ...visit, service_item: visit.service_item || [], tags_data: tags_data || [] },
      refused: (status) => api.follow(status),
    };
  });
}
