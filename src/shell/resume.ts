import { inject, Service } from '@angular/core';

import { CommonService } from '../core/common';
import { ConstantService } from '../core/shop/constant';
import { EventsService } from '../core/events';
import { inject_later } from '../core/inject-later';
import { LocationChoice } from '../core/shop/location-choice';

/** Reloads what may have changed while the app was in the background. A failure shows no notice. */
@Service()
export class Resume {
  private readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);
  private readonly events = inject(EventsService);
  private readonly locations = inject(LocationChoice);
  private readonly push = inject_later(async () => (await import('../core/member/push')).PushService);

  async catch_up(): Promise<void> {
    if (this.common.image_capture_success) this.common.image_capture_success = false;
    else if (!this.constant.APP_DATA_API_URL) await this.locations.locate();
    else {
      this.events.publish('Refresh:get_main_api_data');
      const push = await this.push();
      await push.follow_device({ quiet: this.common.current_page_name === 'SavePushSignupStepPage' });
    }
  }
}
