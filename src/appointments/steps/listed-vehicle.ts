/*
 * Loads a member's vehicles through the cache, offers them as choices and writes the chosen one
 * into the given vehicle. If loading failed and no rows are at hand, a button to try again appears
 * above the offer, which stays usable for the other options. Those are just passed on to the
 * parent, which decides what to open.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import carProfile from '@phosphor-icons/core/regular/car-profile.svg';
import pencilSimple from '@phosphor-icons/core/regular/pencil-simple.svg';

import { cached_list } from '../../core/cache/cached-list';
import { CommonService } from '../../core/common';
import type { VehicleChoice } from '../../core/drafts';
import { use_icons } from '../../core/look/icons';
import { vehicle_lists } from '../../vehicles/shared/garage';
import { VehicleOffer } from '../../vehicles/shared/vehicle-offer';

export interface VehicleWords {
  question: string;
  head: string;
  /** The heading between the member's vehicles and the other options. */
  or: string;
}

/** Offers a member's vehicles, and other ways to name one. A guest sees only those. */
@Component({
  selector: 'listed-vehicle',
  imports: [IonButton, VehicleOffer],
  template: `
    <div class="heading-bar">
      <h2 class="question">{{ words().question }}</h2>
    </div>
    @if (list.failed() && !list.rows()) {
      <div class="section">
        <ion-button class="flush" fill="clear" (click)="list.reload()">Your vehicles didn’t load. Try again</ion-button>
      </div>
    }
    <vehicle-offer
      [head]="words().head"
      [or]="words().or"
      [vehicles]="vehicles()"
      [loading]="!list.rows() && list.loading()"
      [chosen]="vehicle().search_vehicle"
      (chosenChange)="choose($event)"
      [other_options]="other_options"
      (other_option)="other_option.emit($event)"
    />
  `,
})
export class ListedVehicle {
  /**
   * The parent's own object; `choose` changes it in place instead of emitting a new one.
   */
  readonly vehicle = input.required<VehicleChoice>();
  readonly words = input.required<VehicleWords>();
  readonly other_option = output<'choose_vehicle' | 'custom_vehicle'>();

  private readonly common = inject(CommonService);
  /**
   * The function reads `subscriber_id` itself, so the options follow the current customer.
   * `subscriber_id && name` gives the list's name for a member and an empty value for a guest.
   */
  protected readonly list = cached_list(() => {
    const { subscriber_id } = this.common;
    const { name, id } = vehicle_lists.get_subsciber_vehicle_list;
    return {
      // A guest has no vehicles to load, but may become a member while the page is open.
      list: { name: subscriber_id && name, id },
      action: 'get_subsciber_vehicle_list',
      send: { data: { subscriber_id } },
      rows: 'vehicle_list_data',
    };
  });
  /**
   * Remains undefined until there are rows, which differs from an empty array: that means a list
   * without vehicles. A row with value "v1" and display "Blue van" becomes `{ value: 'v1', text:
   * 'Blue van' }`.
   */
  protected readonly vehicles = computed(() =>
    this.list.rows()?.map(({ vehicle_value: value, vehicle_display: text }) => ({ value, text })),
  );
  /**
   * The last entry of each row is an icon's name and has to match a key registered in the
   * constructor.
   */
  protected readonly other_options = [
    ['choose_vehicle', 'Choose Vehicle', 'car-profile'],
    ['custom_vehicle', 'Enter Custom Vehicle', 'pencil-simple'],
  ] as const;

  constructor() {
    use_icons({ 'car-profile': carProfile, 'pencil-simple': pencilSimple });
  }

  /**
   * Stores the value and the text of the same row together, so that the two agree. A value that
   * isn't in the list, or that comes before the list has loaded, changes nothing.
   */
  protected choose(search_vehicle: string): void {
    const row = this.vehicles()?.find(({ value }) => value === search_vehicle);
    if (row) Object.assign(this.vehicle(), { search_vehicle, selected_vehicle: row.text });
  }
}
