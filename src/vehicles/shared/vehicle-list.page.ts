/*
 * Shows one list of the member's vehicles, picked by the `action` input, and leads from a row to
 * the vehicle's pages. `action` selects both the cached list to load and the entry of
 * `vehicle_list_kinds` that sets the title, segments, facts and swipe options. A tap on a row goes
 * through `open`, a swiped option through `run`. Both save the list's scroll position before they
 * leave for another page, since the list is still on screen at that point.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonLabel } from '@ionic/angular/ion-label';
import carProfile from '@phosphor-icons/core/regular/car-profile.svg';
import linkBreak from '@phosphor-icons/core/regular/link-break.svg';
import linkSimple from '@phosphor-icons/core/regular/link-simple.svg';
import pencilSimple from '@phosphor-icons/core/regular/pencil-simple.svg';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';
import trash from '@phosphor-icons/core/regular/trash.svg';

import { cached_list } from '../../core/cache/cached-list';
import { CommonService } from '../../core/common';
import { use_icons } from '../../core/look/icons';
import { Pages } from '../../core/pages/pages';
import { use_styles } from '../../core/look/styles';
import { UiService } from '../../core/popups/ui';
import { ListRows, RowOf } from '../../core/views/list-rows';
import { dashed } from '../../core/text/dashed';
import { SegmentBar } from '../../core/views/segment-bar';
import { StarBadge } from '../../core/views/star-badge';
import { AppPage } from '../../frames/app-page';
import cars from '../../theme/cars.css';
import type { VehicleListItem } from '../actions';
import { vehicle_lists } from './garage';
import { Fact, VehicleFacts } from './vehicle-facts';
import { VehicleConnections } from './vehicle-connections';
import { Segment, vehicle_list_kinds } from './vehicle-list-kinds';
import { Option, VehicleRowOptions } from './vehicle-row-options';
import { VehicleStatusLines } from './vehicle-status-lines';
import { VehicleNavigation } from './vehicle-navigation';

/** A list of the member's vehicles. `vehicle_list_kinds` says how the lists differ. */
@Component({
  selector: 'app-vehicle-list',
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
    ListRows,
    NgTemplateOutlet,
    RowOf,
    SegmentBar,
    StarBadge,
    VehicleFacts,
    VehicleStatusLines,
  ],
  templateUrl: './vehicle-list.page.html',
})
export class VehicleListPage {
  /**
   * Has to be a key of `vehicle_lists`, as the cache, the request and the kind are all looked up
   * with it.
   */
  readonly action = input.required<keyof typeof vehicle_lists>();

  protected readonly common = inject(CommonService);
  protected readonly navigation = inject(VehicleNavigation);
  private readonly connections = inject(VehicleConnections);
  private readonly pages = inject(Pages);
  private readonly row_options = inject(VehicleRowOptions).all;
  private readonly ui = inject(UiService);

  protected readonly kind = computed(() => vehicle_list_kinds[this.action()]);
  /**
   * Built from a function that reads `action`, so the cache entry and the request always belong to
   * the same list.
   */
  protected readonly vehicles = cached_list(() => ({
    list: vehicle_lists[this.action()],
    action: this.action(),
    send: { data: { subscriber_id: this.common.subscriber_id } },
    rows: 'vehicle_list_data',
  }));

  private readonly is_synchronised = computed(() => this.common.shop_info.billing_package_datasync_status === '1');
  /**
   * The service history, for example, shows the status in every shop, while the active list shows
   * it only where the records are synchronised.
   */
  protected readonly with_status = computed(() => !!this.kind().always_with_status || this.is_synchronised());
  /** Only a member with a customer record has vehicles in several segments. */
  protected readonly segments = computed((): (readonly [Segment, string])[] => {
    const { segment } = this.kind();
    if (!segment || !this.common.customer_id) return [];
    // 'Not Connected' is offered only while that list itself is open. On the active list, a member
    // with a customer record gets two segments: 'Active' and 'Not Active'.
    const with_records = segment === 'not_connected' && this.is_synchronised();
    return [
      ['active', 'Active'],
      ['not_active', 'Not Active'],
      ...(with_records ? [['not_connected', 'Not Connected'] as const] : []),
    ];
  });

  constructor() {
    use_styles(cars);
    use_icons({
      'car-profile': carProfile,
      'link-break': linkBreak,
      'link-simple': linkSimple,
      'pencil-simple': pencilSimple,
      'plus-circle': plusCircle,
      trash,
    });
  }

  /**
   * A row may lack any of these values; `VehicleFacts` leaves out the empty ones, so nothing is
   * checked here.
   */
  protected facts(row: VehicleListItem): Fact[] {
    if (this.kind().is_short) {
      return [
        ['Trim', row.trim],
        ['License', row.license],
      ];
    }
    return [
      ['Trim', row.trim],
      ['VIN', row.vin],
      ['License', row.license],
      ["Today's Mileage", row.est_miles_display],
      ['Fleet Number', row.fleet_number],
    ];
  }

  /**
   * The kind returns only names, such as 'edit' and 'delete' for a row with a profile. Their order
   * there is the order of the options here.
   */
  protected options(row: VehicleListItem) {
    return this.kind()
      .options(row, !!this.common.customer_id)
      .map((name) => this.row_options[name]);
  }

  protected async run(option: Option, row: VehicleListItem): Promise<void> {
    // Must come before `run`, which may already replace this page. Options that stay on the list
    // skip it.
    if (option.opens_page) await this.vehicles.save_scroll_position();
    await option.run(row);
  }

  protected open_segment(segment: Segment): Promise<boolean> {
    // The segment's name becomes the path: 'active' opens '/active-vehicles'.
    return this.pages.go(`/${dashed(segment)}-vehicles`);
  }

  /**
   * Where a tap leads depends on the list first and on the row second: the history list opens the
   * history, the 'not_connected' list opens the record on file, and the others open the profile.
   */
  protected async open(row: VehicleListItem): Promise<void> {
    const { vehicle_value, vehicle_profile_id } = row;
    const opens_history = this.action() === 'get_subsciber_vehicle_list';
    const opens_record = this.kind().segment === 'not_connected';
    // In the remaining lists a row without a profile id has no profile page to open, so the member
    // is asked what to do with the record.
    if (!opens_history && !opens_record && !vehicle_profile_id) return this.open_record(row);
    await this.vehicles.save_scroll_position();
    // These two pages are found by `vehicle_value`, the vehicle's filter, and the profile's page
    // by the profile id.
    if (opens_history) await this.navigation.open_history(vehicle_value, 'all');
    else if (opens_record) await this.navigation.open_record(vehicle_value);
    else await this.navigation.open_vehicle(vehicle_profile_id);
  }

  /**
   * For a record on file without a profile. Nothing is saved or opened until the member has
   * chosen.
   */
  private async open_record({ vehicle_value, vehicle_id }: VehicleListItem): Promise<void> {
    const choice = await this.ui.choose([
      { text: 'View vehicle record on file', value: 'view' as const },
      { text: 'Create new vehicle profile', value: 'add' as const },
      !!this.common.subscriber_data?.is_standalone_vehicle_profile_available && {
        text: 'Connect to existing vehicle profile',
        value: 'connect' as const,
      },
    ]);
    // Handled apart from the other choices because connecting asks for a profile next and can end
    // with this list still open. The returned id isn't needed: a successful connection makes the
    // lists reload.
    if (choice === 'connect') {
      await this.connections.connect_record(vehicle_id, 'Create new vehicle profile', vehicle_value);
      return;
    }
    // The member closed the question without choosing, so the list stays as it is.
    if (!choice) return;
    await this.vehicles.save_scroll_position();
    // Both remaining choices pass the filter on: 'view' to find the record, 'add' to preselect it
    // for the new profile.
    if (choice === 'view') await this.navigation.open_record(vehicle_value);
    else await this.navigation.add_vehicle(vehicle_value);
  }
}
