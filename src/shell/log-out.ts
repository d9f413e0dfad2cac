/*
 * Asks for confirmation, has the server end the session, and then announces it with `on_logout`,
 * leaving the clean-up to that event's subscribers.
 */
import { inject, Service } from '@angular/core';

import { ApiService } from '../core/server/api';
import { EventsService } from '../core/events';
import { UiService } from '../core/popups/ui';

/** Signs the member out, once the server has ended the session. */
@Service()
export class LogOut {
  private readonly api = inject(ApiService);
  private readonly events = inject(EventsService);
  private readonly ui = inject(UiService);

  async confirm(): Promise<void> {
    if (!(await this.ui.confirm('Are you sure you want to log out?', 'Yes', 'No'))) return;
    const reply = await this.api.ask('logout', null, { overlay: true });
    // After a failed request no event goes out, so the app still treats the member as signed in.
    if (!reply.ok) return;
    this.ui.show_success(reply.message);
    this.events.publish('on_logout', {});
  }
}
