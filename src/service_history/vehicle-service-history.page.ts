/*
 * Lists a vehicle's visits in up to three segments, and lets the member open, tag, edit or add
 * them. The loaded vehicle supplies the filter and decides which segments exist. `segment` settles
 * on one, and filter and segment together select the cached list in `visits`. The actions pass on
 * the filter and the segment shown, so the next page concerns the same vehicle and can come back
 * to the same segment.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonNote } from '@ionic/angular/ion-note';
import cloudArrowDown from '@phosphor-icons/core/regular/cloud-arrow-down.svg';
import pencilSimple from '@phosphor-icons/core/regular/pencil-simple.svg';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';
import plusSquare from '@phosphor-icons/core/regular/plus-square.svg';
import tag from '@phosphor-icons/core/regular/tag.svg';
import trash from '@phosphor-icons/core/regular/trash.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { cached_list } from '../core/cache/cached-list';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { Sheets } from '../core/popups/sheets';
import { use_styles } from '../core/look/styles';
import { ListRows, RowOf } from '../core/views/list-rows';
import { LockBadge } from '../core/views/lock-badge';
import { SegmentBar } from '../core/views/segment-bar';
import { AppPage } from '../frames/app-page';
import cars from '../theme/cars.css';
import { filtered_vehicle } from '../vehicles/shared/filtered-vehicle';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import type { HistoryMode, ServiceHistoryItem } from './actions';
import { ServiceRecords } from './service-records';
import { day_of, history_list, history_mode, is_manual_entry, odometer_of, tag_names, total_of } from './visits';

/** A vehicle's service history: the shop's repair orders, and the manual entries. */
@Component({
  selector: 'app-vehicle-service-history',
  imports: [
    AppPage,
    IonButton,
    IonButtons,
    IonIcon,
    IonItem,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    IonLabel,
    IonNote,
    ListRows,
    LockBadge,
    RowOf,
    SegmentBar,
  ],
  templateUrl: './vehicle-service-history.page.html',
})
export class VehicleServiceHistoryPage {
  readonly vehicle_filter = input.required<string>();
  /**
   * The transform runs on bound values; the default 'all' is used as it stands.
   */
  readonly mode = input('all', { transform: history_mode });

  protected readonly common = inject(CommonService);
  protected readonly records = inject(ServiceRecords);
  private readonly api = inject(VehicleApi);
  private readonly pages = inject(Pages);
  private readonly sheets = inject(Sheets);

  /**
   * Repeated as fields because the template can't reach imported functions.
   */
  protected readonly is_manual_entry = is_manual_entry;
  protected readonly day_of = day_of;
  protected readonly odometer_of = odometer_of;
  protected readonly tag_names = tag_names;
  protected readonly total_of = total_of;

  protected readonly vehicle = filtered_vehicle(() => this.vehicle_filter());
  /**
   * Can be set, so the member's choice replaces the mode from the route until `mode` itself
   * changes.
   */
  protected readonly chosen = linkedSignal(() => this.mode());
  /** The vehicle's record has the history's filter, so wait for it. If it doesn't load, use the page's own filter. */
  private readonly filter = linkedSignal<{ loaded: string; is_loading: boolean }, string>({
    // `loaded` is empty as long as there is no vehicle, so a filter that isn't confirmed yet can't
    // pass for the record's.
    source: () => ({ loaded: this.vehicle.value() ? this.vehicle.filter() : '', is_loading: this.vehicle.loading() }),
    // During the first load the result is empty, and a loaded filter 'A' then gives 'A'. If a
    // later reload drops the vehicle, `last` keeps 'A' and the list stays. Only when nothing has
    // ever loaded and loading is over does the page's own filter step in.
    computation: ({ loaded, is_loading }, last) => loaded || last?.value || (is_loading ? '' : this.vehicle_filter()),
  });
  /**
   * The function reads the filter and the segment, so a change of either moves on to another list
   * with its own name and request.
   */
  protected readonly visits = cached_list(() => ({
    list: history_list(this.filter(), this.segment()),
    action: 'get_vehicle_service_history',
    send: { vehicle_filter: this.filter(), mode: this.segment() },
    rows: 'service_history_data',
    more: 'is_more_service_history',
    page_field: 'service_history_page',
    refused: (status) => this.api.handle_status(status),
  }));

  protected readonly has_profile = computed(() => !!this.vehicle.value()?.vehicle_profile_id);
  /**
   * A vehicle with a record and a profile gets all three segments at a synchronised shop, and
   * loses On File elsewhere. A record alone gets On File at most, and a profile alone gets Manual
   * Entry. Before the vehicle has loaded there are none.
   */
  protected readonly segments = computed(() => {
    const has_record = !!this.vehicle.value()?.vehicle_id;
    const is_synchronised = this.common.shop_info.billing_package_datasync_status === '1';
    const segments: (readonly [HistoryMode, string])[] = [];
    if (has_record && this.has_profile()) segments.push(['all', 'All']);
    if (has_record && is_synchronised) segments.push(['on_file', 'On File']);
    if (this.has_profile()) segments.push(['manual', 'Manual Entry']);
    return segments;
  });
  /** The segment to show. If there is only one, the member's choice doesn't matter. */
  protected readonly segment = computed(() => {
    const segments = this.segments();
    // With a profile alone, a chosen 'all' gives 'manual', the only segment there is. With no
    // segments or several, the choice stands.
    return segments.length === 1 ? segments[0]![0] : this.chosen();
  });

  constructor() {
    use_styles(cars);
    use_icons({
      'cloud-arrow-down': cloudArrowDown,
      'pencil-simple': pencilSimple,
      'plus-circle': plusCircle,
      'plus-square': plusSquare,
      tag,
      trash,
      warning,
    });
  }

  /**
   * Includes the vehicle, because its ids decide the segments and its filter selects the list.
   */
  protected readonly reload = () => Promise.all([this.vehicle.reload(), this.visits.reload()]);

  protected add(): Promise<boolean> {
    // Passes the segment on show, which differs from `chosen` when a single segment overrides the
    // choice.
    return this.pages.go('/add-manual-service', { vehicle_filter: this.vehicle.filter(), mode: this.segment() });
  }

  protected open(visit: ServiceHistoryItem): Promise<void> {
    // Hands over the row as well, so the details page can fill its head before its own record has
    // loaded.
    return this.visits.open_row('/view-single-service-details', this.key_of(visit), { visit });
  }

  protected edit(visit: ServiceHistoryItem): Promise<void> {
    return this.visits.open_row('/edit-manual-service', this.key_of(visit));
  }

  protected async tag(visit: ServiceHistoryItem): Promise<void> {
    // No reload follows: saving in the dialog updates the visit's row in the cached lists.
    await this.sheets.open(async () => (await import('./save-tag.dialog')).SaveTagDialog, { of: this.key_of(visit) });
  }

  /**
   * Serves both as the parameters of the visit's pages and as the `RecordKey` of the tag dialog.
   * The row's `RONumber` becomes `ronumber` here.
   */
  private key_of(visit: ServiceHistoryItem) {
    return {
      vehicle_filter: this.vehicle.filter(),
      manual_service_id: visit.manual_service_id,
      ronumber: visit.RONumber,
      mode: this.segment(),
    };
  }
}
