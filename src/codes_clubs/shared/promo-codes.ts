import { inject, Service } from '@angular/core';

import { ApiService, AskOptions, is_refusal } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { Delivered, delivery } from '../../core/server/delivery';
import { EventsService } from '../../core/events';
import { rows_of } from '../../core/server/server-values';
import { UiService } from '../../core/popups/ui';

/** Activates promo codes, which become coupons. */
@Service()
export class PromoCodes {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly ui = inject(UiService);

  private readonly delivery = delivery(() => ({
    action: 'activate_voucher_code_new',
    trace: {
      action: 'get_coupons',
      // All the member's coupons: in a partial list, an older coupon could look like a new one.
      send: { mode: 'unused', page: 50, is_background_load: true },
      ids: (reply) => rows_of(reply.coupon_list_data).map(({ id }) => id),
    },
    same: ({ voucher_code_data: { voucher_code, vehicle_profile_id } }) => [voucher_code, vehicle_profile_id],
  }));

  /** Call this while the member types the code. */
  prepare(): void {
    this.delivery.prepare();
  }

  /**
   * Activates a typed code. If it is valid for one vehicle only, a dialog asks for the vehicle. If it is refused, the
   * member chooses between another code and `leave_text`. Returns undefined if they chose neither, or have left the
   * page.
   */
  async activate(voucher_code: string, leave_text: string): Promise<'activated' | 'try_another' | 'leave' | undefined> {
    const reply = await this.send({ voucher_code }, { handles: 'message' });
    if (reply.ok) this.ui.show_success(reply.message);
    else if (is_refusal(reply) && !reply.here) this.ui.show_error(reply.message);
    if (!reply.here) return undefined;
    if (reply.ok) return 'activated';
    if (reply.status === 'no_vehicle') {
      const { code = '', deal_title = '', affiliate_image_url = '' } = reply;
      this.events.publish('OPEN_MODEL:vehicle_voucher', { voucher_code: code, deal_title, affiliate_image_url });
    } else if (is_refusal(reply)) {
      const question = { title: 'Sorry!', markup: reply.message };
      const again = await this.ui.confirm(question, 'Try Another Code', leave_text);
      if (again !== undefined) return again ? 'try_another' : 'leave';
    }
    return undefined;
  }

  send(
    code: { voucher_code: string; vehicle_profile_id?: string },
    options?: AskOptions,
  ): Promise<Delivered<'activate_voucher_code_new'>> {
    const { subscriber_id, customer_id } = this.common;
    const voucher_code_data = this.api.addDeviceIdOsType({ ...code, subscriber_id, customer_id });
    return this.delivery.send({ voucher_code_data }, { overlay: true, ...options });
  }
}
