import { inject, Service } from '@angular/core';

import { Changes } from '../core/server/changes';
import { CommonService } from '../core/common';
import { SessionService } from '../core/member/session';
import { Pages } from '../core/pages/pages';
import { UiService } from '../core/popups/ui';

type Leaving = 'bithday_club_opt_out' | 'text_club_opt_out' | 'cancel_text_opt_in_invite';

const questions: Record<Leaving, string> = {
  bithday_club_opt_out: 'Are you sure you want to opt-out of our birthday club?',
  text_club_opt_out: 'Are you sure you want to opt-out of our text club?',
  cancel_text_opt_in_invite: 'Are you sure you want to cancel text club invite?',
};
const sure = "Yes, I'm Sure";

/** Lets the member join and leave the shop's clubs. */
@Service()
export class Clubs {
  private readonly changes = inject(Changes);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);

  /** Returns whether the member's record has changed. */
  async leave(club: Leaving): Promise<boolean> {
    if (!(await this.ui.confirm(questions[club], sure))) return false;
    const reply = await this.changes.save(club, {}, this.session.reload);
    if (reply.ok) this.ui.show_success(reply.message);
    // "already_verified": the member has accepted the invitation meanwhile, which changed their record.
    return reply.ok || reply.status === 'already_verified';
  }

  /** Opens the text club's form with this number. Another verified number has to be removed first. */
  async join_with(text_club_phone: string): Promise<void> {
    const { cell_phone, cell_phone_status } = this.common.subscriber_data ?? {};
    if (cell_phone && cell_phone_status === 'VERIFIED') {
      const lines = [
        'WARNING:',
        'You already have a different cell number verified for the text club. Are you sure you want to change your verified cell number?',
      ];
      if (!(await this.ui.confirm({ title: 'Are you sure?', lines }, sure))) return;
      const { ok, here } = await this.changes.save('text_club_opt_out', {}, this.session.reload);
      if (!ok || !here) return;
    }
    await this.pages.go('/join-text-club', {}, { hand_over: { text_club_phone } });
  }
}
