import { inject } from '@angular/core';

import { CachedRecord, cached_record } from '../core/cached-record';
import { in_garage } from '../vehicles/shared/garage';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import type { HistoryMode, ServiceItemLine, ServiceRecordDetails, ServiceTag } from './actions';

/** Names a visit: by the id of an entry of the member's own, or by the number of a repair order. */
export interface RecordKey {
  vehicle_filter: string;
  manual_service_id: string;
  ronumber: string;
  mode: HistoryMode;
}

/** A visit in full, and the tags that the shop has for any. */
export interface ServiceRecord extends ServiceRecordDetails {
  service_item: ServiceItemLine[];
  tags_data: ServiceTag[];
}

/** The visit that the page or dialog being built is about. */
export function service_record(of: () => RecordKey): CachedRecord<ServiceRecord> {
  const api = inject(VehicleApi);
  return cached_record(() => {
    const key = of();
    return {
      cache: in_garage(`visit_${key.manual_service_id}_${key.ronumber}`),
      action: 'get_single_service_details',
      send: key,
      read: ({ single_service_details: visit, tags_data }) =>
        visit && { ...visit, service_item: visit.service_item || [], tags_data: tags_data || [] },
      refused: (status) => api.follow(status),
    };
  });
}
