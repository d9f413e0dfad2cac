import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import navigationArrow from '@phosphor-icons/core/regular/navigation-arrow.svg';

import { CommonService } from '../core/common';
import { maps_available, RouteMap, RouteStep } from '../core/device/maps';
import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import { UiService } from '../core/popups/ui';
import { AppSheet } from '../core/views/app-sheet';
import { Run } from '../core/views/run.directive';
import { NumberedSteps } from './numbered-steps';
import { DropOffRows } from './shared/drop-off-rows';
import { DropOffSelect } from './shared/drop-off-select';
import { map_link, place_of } from './shared/places';

/** A map with the route to the shop. If it fails to load, shows the address with a link to the phone's maps. */
@Component({
  selector: 'app-get-directions',
  imports: [
    AppSheet,
    DropOffRows,
    DropOffSelect,
    IonButton,
    IonIcon,
    IonInput,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    NumberedSteps,
    Run,
  ],
  templateUrl: './get-directions.dialog.html',
})
export class GetDirectionsPage {
  readonly drop_off_location_id = input('');

  protected readonly common = inject(CommonService);
  private readonly destroy_ref = inject(DestroyRef);
  private readonly ui = inject(UiService);

  protected readonly location = linkedSignal(this.drop_off_location_id);
  /** Compares by content, so that a reload of the shop's details doesn't reset the map and the route. */
  protected readonly place = computed(() => place_of(this.common.shop_info, this.location()), {
    equal: (place, other) => place.name === other.name && place.shop_address === other.shop_address,
  });
  protected readonly with_map = signal(maps_available);
  protected readonly starting_address = signal('');
  /** null without a route. */
  protected readonly steps = linkedSignal<string, RouteStep[] | null>({
    source: this.location,
    computation: () => null,
  });
  protected readonly selected_tab = linkedSignal<string>(() => (this.steps() ? 'directions' : 'map'));

  private readonly map_element = viewChild<ElementRef<HTMLElement>>('map');
  private map?: Promise<RouteMap>;

  constructor() {
    use_icons({ 'navigation-arrow': navigationArrow });
    effect(() => void this.draw_place());
  }

  protected async calculateAndDisplayRoute(): Promise<void> {
    // The overlay keeps the customer from changing the location while the route loads.
    await this.ui.showLoading();
    const map = await this.map?.catch(() => undefined);
    const steps = await map?.draw_route(this.starting_address(), this.place().shop_address);
    // The page has changed, which has already hidden the overlay.
    if (this.destroy_ref.destroyed) return;
    await this.ui.hideLoading();
    this.steps.set(steps ?? null);
    // Without a map, the dialog now shows the address.
    if (steps || !map) return;
    map.clear_route();
    this.ui.show_error("The provided route can't be initialized. Please change the starting address.");
  }

  protected open_in_maps(): void {
    openLink(map_link(this.place(), this.common.device_type === 'ios' ? 'apple' : 'google'));
  }

  private async draw_place(): Promise<void> {
    const place = this.place();
    const element = this.map_element();
    if (!element) return;
    this.map ??= has_size(element.nativeElement).then((sized) => RouteMap.create(sized));
    try {
      const shown = await this.map;
      shown.clear_route();
      shown.show(place);
    } catch {
      this.with_map.set(false);
    }
  }
}

/** Waits until the sheet has its size: a map that is drawn earlier stays empty. */
function has_size(element: HTMLElement): Promise<HTMLElement> {
  return new Promise((resolve) => {
    const observer = new ResizeObserver(() => {
      if (!element.clientHeight) return;
      observer.disconnect();
      resolve(element);
    });
    observer.observe(element);
  });
}
