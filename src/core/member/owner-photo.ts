/*
 * Lets the member add, replace, view or remove their profile photo. `change` passes the choice on
 * to `upload`, `remove` or the viewer, while `add` goes straight to `upload`. Once the server has
 * accepted an upload or a removal, the session fetches the member's record again.
 */
import { inject, Service } from '@angular/core';

import { ApiService } from '../server/api';
import { Changes } from '../server/changes';
import { CommonService } from '../common';
import { Pictures } from '../popups/pictures';
import { RewardPopups } from './reward-popups';
import { SessionService } from './session';
import { UiService } from '../popups/ui';

/** The member's own photo. */
@Service()
export class OwnerPhoto {
  private readonly api = inject(ApiService);
  private readonly changes = inject(Changes);
  private readonly common = inject(CommonService);
  private readonly pictures = inject(Pictures);
  private readonly rewards = inject(RewardPopups);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);

  /** Offers to take a new one, to look at it, or to remove it. */
  async change(): Promise<void> {
    const { profile_img } = this.common;
    const extra = [
      { text: 'View Photo', value: 'view' as const },
      { text: 'Remove Photo', value: 'remove' as const, destructive: true },
    ];
    // Viewing and removing are offered only if there is a photo.
    const choice = await this.pictures.choose_picture({ extra: profile_img ? extra : [] });
    // The two extra entries come back as plain strings, a new picture as an object with `picture`.
    // An empty choice does nothing.
    if (choice === 'remove') await this.remove();
    else if (choice === 'view') await this.pictures.view(profile_img);
    else if (choice) await this.upload(choice.picture);
  }

  /** Returns whether there is a new photo and the member stays on the page. */
  async add(): Promise<boolean> {
    const choice = await this.pictures.choose_picture();
    return !!choice && this.upload(choice.picture);
  }

  private async upload(profile_photo_data: string): Promise<boolean> {
    const reply = await this.pictures.send(() =>
      this.api.ask('upload_vehicle_owner_profile_image_webview', { profile_photo_data }, { overlay: true }),
    );
    if (!reply.ok) return false;
    // Not awaited, so the popup doesn't wait for the refresh. The popup's result becomes the
    // answer of `add`.
    void this.session.get_logged_in_user_data();
    return this.rewards.open_reward_earn_success_popup(reply);
  }

  private async remove(): Promise<void> {
    const sure = await this.ui.confirm('Are you sure you want to remove your profile photo?', "Yes, I'm Sure");
    if (!sure) return;
    const photo = { type: 'subscriber' } as const;
    const reply = await this.changes.save('remove_profile_photo_or_vehicle_profile_photo', photo, this.session.reload);
    // After a failed reply neither the success message nor the refresh follows.
    if (!reply.ok) return;
    this.ui.show_success(reply.message);
    // Awaited, unlike after an upload, so `change` ends only when this refresh has.
    await this.session.get_logged_in_user_data();
  }
}
