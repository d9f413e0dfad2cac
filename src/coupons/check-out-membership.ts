/*
 * Shows one of three things, chosen from the member's data in `CommonService`: an invitation to
 * join the membership program, the active membership with its discount and bar code, or nothing.
 * The invitation is tested first, so it wins if both conditions hold. Tapping it publishes an
 * event for the membership page, while the photo button hands over to `OwnerPhoto`.
 */
import { Component, inject } from '@angular/core';
import percent from '@phosphor-icons/core/regular/percent.svg';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { OwnerPhoto } from '../core/member/owner-photo';
import { BarCode } from '../core/views/bar-code';
import { MemberPhoto } from '../core/views/member-photo';
import { StarBadge } from '../core/views/star-badge';
import { ProgramInvitation } from './program-invitation';
import { may_be_offered_membership } from '../programs/shared/standing';

/** The membership's discount, with the code that the shop scans. Without a membership, an invitation to join. */
@Component({
  selector: 'check-out-membership',
  imports: [BarCode, MemberPhoto, ProgramInvitation, StarBadge],
  template: `
    @let member = common.subscriber_data;
    @if (may_be_offered_membership(member)) {
      <program-invitation
        icon="percent"
        action="enroll_in_membership_program"
        [program]="common.shop_info.membership_module_data"
        (tapped)="events.publish('go_to_membership_page_instant', { need_to_set_top_back_url: true })"
      />
    } @else if (member?.is_user_have_active_membership && member.is_membership_program_enrolled) {
      <div class="strip">
        <div class="slip option">
          <button class="logo-button" aria-label="Change your photo" (click)="photo.change()">
            <member-photo />
            <star-badge [stars]="common.stars_for('upload_subscriber_profile_photo')" />
          </button>
          <h2 class="card-title">Present at time of payment</h2>
        </div>
        @if (member.subscriber_active_membership_data; as membership) {
          <div class="slip">
            <p class="figure long">{{ membership.membership_discount }}% OFF</p>
            <p>{{ membership.membership_applies }}</p>
            @if (membership.membership_promocode) {
              <bar-code [code]="membership.membership_promocode" />
            }
          </div>
        }
      </div>
    }
  `,
})
export class CheckOutMembership {
  /**
   * Gives both the member and the shop's program data. The membership needs two flags at once, an
   * active membership and an enrolment; with only one of them and no offer to join, the tab stays
   * empty.
   */
  protected readonly common = inject(CommonService);
  protected readonly events = inject(EventsService);
  /**
   * Exposed for the template, which passes it the member even when there is no member data.
   */
  protected readonly may_be_offered_membership = may_be_offered_membership;
  protected readonly photo = inject(OwnerPhoto);

  constructor() {
    // The key must equal the `icon` text that the template passes to the invitation.
    use_icons({ percent });
  }
}
