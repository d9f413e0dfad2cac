/*
 * Lets the member choose between two ways to leave, asks for confirmation and sends the chosen
 * action to the server. Only after a successful reply does it clear the remembered user and
 * announce the logout.
 */
import { inject, Service } from '@angular/core';

import { RememberedUser } from '../auth/shared/remembered-user';
import { ApiService } from '../core/server/api';
import { EventsService } from '../core/events';
import { UiService } from '../core/popups/ui';

/**
 * The keys are also the action names sent to the server, so one chosen value picks both the
 * warning and the request.
 */
const warnings = {
  remove_account:
    'This action will permanently delete your subscriber account record and all personal data associated with your subscriber history.',
  cancel_account:
    'This action will REMOVE your profile and logout you out immediately. You will not be able to signin again until you have verified your email address again.',
};

/** Cancels the member's subscription, or deletes the account with all personal data. */
@Service()
export class AccountClosing {
  private readonly api = inject(ApiService);
  private readonly events = inject(EventsService);
  private readonly remembered = inject(RememberedUser);
  private readonly ui = inject(UiService);

  async confirm_cancel_account_new(): Promise<void> {
    const action = await this.ui.choose([
      { text: 'Delete my account and all personal data', value: 'remove_account' as const, destructive: true },
      { text: 'Cancel my subscription and log me out', value: 'cancel_account' as const, destructive: true },
    ]);
    // Closing the choice without a pick ends here, before anything is sent.
    if (!action) return;
    const destructive = action === 'remove_account';
    const question = { title: 'Are you sure?', lines: ['WARNING:', warnings[action]], destructive };
    if (!(await this.ui.confirm(question, "Yes, I'm Sure", 'No'))) return;
    const reply = await this.api.ask(action, {}, { overlay: true });
    if (!reply.ok) return;
    // Awaited before on_logout is published, so subscribers run after the removal has finished.
    await this.remembered.remove_previous_saved_user_data();
    this.ui.show_success(reply.message);
    this.events.publish('on_logout', {});
  }
}
