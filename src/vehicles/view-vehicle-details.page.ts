import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import bell from '@phosphor-icons/core/regular/bell.svg';
import camera from '@phosphor-icons/core/regular/camera.svg';
import clipboardText from '@phosphor-icons/core/regular/clipboard-text.svg';
import gauge from '@phosphor-icons/core/regular/gauge.svg';
import linkBreak from '@phosphor-icons/core/regular/link-break.svg';
import linkSimple from '@phosphor-icons/core/regular/link-simple.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';
import wrench from '@phosphor-icons/core/regular/wrench.svg';

import { CommonService, stars_of } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { RecordOf } from '../core/views/record.directive';
import { SegmentBar } from '../core/views/segment-bar';
import { StarBadge } from '../core/views/star-badge';
import { AppPage } from '../frames/app-page';
import cars from '../theme/cars.css';
import { TourCard } from '../core/views/tour-card';
import { vehicle_tour } from '../vehicle_tour/shared/vehicle-tour';
import type { VehicleStatus } from './actions';
import { care_entries } from './care-entries';
import { Fact, VehicleFacts } from './shared/vehicle-facts';
import { member_vehicle } from './shared/member-vehicle';
import { VehicleChanges } from './shared/vehicle-changes';
import { VehicleConnections } from './shared/vehicle-connections';
import { VehiclePhotos } from './shared/vehicle-photos';
import { VehicleStatusLines } from './shared/vehicle-status-lines';
import { VehicleNavigation } from './shared/vehicle-navigation';
import { VehicleStatusChoice } from './vehicle-status-choice';

type Segment = 'profile' | 'history';

/** Milliseconds for which a vehicle that has loaded may stay hidden. */
const longest_wait = 4000;

/** The profile of one of the member's vehicles, with links to all its other pages. */
@Component({
  selector: 'app-view-vehicle-details',
  imports: [
    AppPage,
    IonButton,
    IonButtons,
    IonIcon,
    IonItem,
    IonLabel,
    IonList,
    RecordOf,
    SegmentBar,
    StarBadge,
    TourCard,
    VehicleFacts,
    VehicleStatusChoice,
    VehicleStatusLines,
  ],
  templateUrl: './view-vehicle-details.page.html',
})
export class ViewVehicleDetailsPage implements OnInit {
  readonly vehicle_profile_id = input.required<string>();

  protected readonly common = inject(CommonService);
  protected readonly navigation = inject(VehicleNavigation);
  private readonly changes = inject(VehicleChanges);
  private readonly connections = inject(VehicleConnections);
  private readonly pages = inject(Pages);
  private readonly photos = inject(VehiclePhotos);

  protected readonly vehicle = member_vehicle(() => this.vehicle_profile_id());
  protected readonly tour = vehicle_tour(() => this.vehicle_profile_id());
  /** The first time, the page waits for the invitation to the tour: added later, it would move everything else. */
  private readonly waits_for_tour = computed(() => !this.has_waited() && this.tour.loading());
  private readonly has_waited = signal(false);
  protected readonly shown = {
    value: computed(() => (this.waits_for_tour() ? null : this.vehicle.value())),
    loading: computed(() => this.waits_for_tour() || this.vehicle.loading()),
  };
  protected readonly stars_of = stars_of;

  /** The shop's records are synchronised with the app. */
  protected readonly is_synchronised = computed(() => this.common.shop_info.billing_package_datasync_status === '1');
  protected readonly is_connected = computed(() => this.vehicle.value()?.is_connected_to_vehicle === '1');
  protected readonly about = { name: '', open: () => this.go_back() };
  protected readonly segments = computed((): (readonly [Segment, string, string?])[] => {
    const vehicle = this.vehicle.value();
    return [
      ['profile', 'Profile'],
      ...(vehicle ? [['history', 'Service History', vehicle.available_unlock_rebate_balance] as const] : []),
    ];
  });
  protected readonly facts = computed((): Fact[] => {
    const vehicle = this.vehicle.value();
    return [
      ['Trim', vehicle?.vehicle_engine],
      ['VIN', vehicle?.vehicle_vin],
      ['License', vehicle?.license],
      ['Fleet Number', vehicle?.fleet_number],
    ];
  });
  protected readonly care = computed(() => care_entries(this.vehicle.value(), this.common.shop_info, this.navigation));

  constructor() {
    use_styles(cars);
    use_icons({
      bell,
      camera,
      'clipboard-text': clipboardText,
      gauge,
      'link-break': linkBreak,
      'link-simple': linkSimple,
      warning,
      'warning-circle': warningCircle,
      wrench,
    });
  }

  ngOnInit(): void {
    this.has_waited.set(this.vehicle.value() !== null);
    setTimeout(() => this.has_waited.set(true), longest_wait);
  }

  protected readonly refresh = () => Promise.all([this.vehicle.reload(), this.tour.reload()]);

  protected readonly show_status = (vehicle_status: VehicleStatus): void => {
    this.vehicle.change((vehicle) => ({ ...vehicle, vehicle_status, tvx_vehicle_status: vehicle_status }));
    void this.tour.reload();
  };

  protected async change_photo(): Promise<void> {
    if (await this.photos.choose(this.vehicle_profile_id(), this.vehicle.value())) await this.refresh();
  }

  protected async connect(): Promise<void> {
    const open_entries = () => this.open_history('manual');
    if (await this.connections.connect_shown_profile(this.vehicle_profile_id(), open_entries)) await this.tour.reload();
  }

  protected async disconnect(): Promise<void> {
    if (await this.connections.disconnect(this.vehicle_profile_id())) await this.tour.reload();
  }

  protected async open_history(mode: 'all' | 'manual' = this.is_connected() ? 'all' : 'manual'): Promise<void> {
    const filter = this.vehicle.value()?.return_vehicle_filter;
    if (filter) await this.navigation.open_history(filter, mode);
  }

  protected async remove(): Promise<void> {
    if (await this.changes.remove_profile(this.vehicle_profile_id())) await this.pages.go('/active-vehicles');
  }

  /** Opens the list that contains the vehicle. */
  private go_back(): Promise<boolean> {
    const is_inactive = this.is_connected() && this.vehicle.value()?.tvx_vehicle_status !== 'active';
    return this.pages.go(is_inactive ? '/not-active-vehicles' : '/active-vehicles');
  }
}
