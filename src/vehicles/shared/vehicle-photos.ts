/*
 * Runs the whole exchange about a vehicle's photo: offering the choices, cropping, uploading,
 * removing, and bringing the stored vehicle in line. `choose` is the entry; depending on the
 * answer it goes on to the stock photo, the viewer, the removal or the upload. A stock photo and a
 * picture from the member end in the same `upload`, which differs only in the type it records. The
 * stored vehicle is changed only after the server has accepted an upload, and on removal in the
 * callback given to the request.
 */
import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import { Picture, Pictures } from '../../core/popups/pictures';
import { RewardPopups } from '../../core/member/reward-popups';
import { Choice, UiService } from '../../core/popups/ui';
import type { VehicleProfile } from '../actions';
import { invalidate_garage } from './garage';
import { merge_into_vehicle } from './member-vehicle';
import { VehicleApi } from './vehicle-api';

/**
 * The answers that `choose_picture` may give besides a picture. `choose` compares these strings
 * first, so what is left over is either a picture or nothing.
 */
type Extra = 'stock' | 'view' | 'remove';

@Service()
export class VehiclePhotos {
  private readonly api = inject(VehicleApi);
  private readonly common = inject(CommonService);
  private readonly pictures = inject(Pictures);
  private readonly rewards = inject(RewardPopups);
  private readonly ui = inject(UiService);

  /**
   * Lets the member add a photo and, without `only_add`, view or remove the present one. Returns whether there is a new
   * photo and the page is still open. `vehicle` is null until its record has loaded.
   */
  async choose(vehicle_profile_id: string, vehicle: VehicleProfile | null, only_add = false): Promise<boolean> {
    // Empty with `only_add`, before the record has loaded, and when there is no photo; in each
    // case neither viewing nor removing is offered.
    const photo = only_add ? '' : vehicle?.vehicle_profile_img;
    const present: Choice<Extra>[] = [
      { text: 'View Photo', value: 'view' },
      { text: 'Remove Photo', value: 'remove', destructive: true },
    ];
    const choice = await this.pictures.choose_picture<Extra>({
      extra: [...this.stock_choice(vehicle), ...(photo ? present : [])],
    });
    // The assertion holds because `stock_choice` offers 'stock' only for a vehicle that is present
    // and has a VIN.
    if (choice === 'stock') return this.use_stock_photo(vehicle_profile_id, vehicle!.vehicle_vin);
    if (choice === 'view') await this.pictures.view(photo!);
    else if (choice === 'remove') await this.remove(vehicle_profile_id);
    else if (choice) return this.upload(vehicle_profile_id, choice, 'uploaded');
    // Viewing, removing and closing the choice end here, as none of them brings a new photo.
    return false;
  }

  private stock_choice(vehicle: VehicleProfile | null): Choice<Extra>[] {
    // Needs both the shop's integration and a VIN. With both, a vehicle of type 'uploaded' or ''
    // gets the offer, while one of type 'stock' doesn't, as it already shows that photo.
    const has_stock_photo = this.common.shop_info.is_vehicle_api_integration_done && vehicle?.vehicle_vin;
    const uses_stock_photo = vehicle?.vehicle_profile_image_type === 'stock';
    return has_stock_photo && !uses_stock_photo ? [{ text: 'Use Stock Photo', value: 'stock' }] : [];
  }

  private async use_stock_photo(vehicle_profile_id: string, vehicle_vin: string): Promise<boolean> {
    const reply = await this.api.ask('use_stock_photo_for_vehicle_by_carmd_api', { vehicle_profile_id, vehicle_vin });
    if (!reply.ok || !reply.here) return false;
    // The member crops the stock photo like any other. Without a result from the crop nothing is
    // uploaded and the answer is false.
    const picture = await this.pictures.crop(reply.vehicle_stock_photo_url, 'square');
    return !!picture && this.upload(vehicle_profile_id, picture, 'stock');
  }

  private async upload(
    vehicle_profile_id: string,
    { picture: vehicle_profile_img }: Picture,
    vehicle_profile_image_type: 'stock' | 'uploaded',
  ): Promise<boolean> {
    // The names match both the request's fields and the vehicle's, so the same object is sent and
    // then merged.
    const photo = { vehicle_profile_img, vehicle_profile_image_type };
    const reply = await this.pictures.send(() =>
      this.api.ask('upload_vehicle_profile_image_webview', { vehicle_profile_id, ...photo }),
    );
    // Only `ok` is checked, not `here`: the server has the photo by now, so the stored vehicle
    // must take it even if the member has left. Whether the page is still open comes from the
    // popup's result.
    if (!reply.ok) return false;
    merge_into_vehicle(vehicle_profile_id, photo);
    return this.rewards.open_reward_earn_success_popup(reply);
  }

  private async remove(vehicle_profile_id: string): Promise<void> {
    const question = { lines: ['Are you sure you want to remove vehicle profile photo?'], destructive: true };
    if (!(await this.ui.confirm(question, "Yes, I'm Sure"))) return;
    // The emptied image type also lets `stock_choice` offer the stock photo again. The garage is
    // refreshed without waiting, so the removal doesn't depend on it.
    await this.api.change('remove_vehicle_profile_photo', { vehicle_profile_id, type: 'vehicle' }, () => {
      merge_into_vehicle(vehicle_profile_id, { vehicle_profile_img: '', vehicle_profile_image_type: '' });
      void invalidate_garage();
    });
  }
}
