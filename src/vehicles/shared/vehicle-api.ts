import { inject, Service } from '@angular/core';

import type { Actions } from '../../core/server/actions';
import { ApiReply, ApiService, AskOptions } from '../../core/server/api';
import { Changes } from '../../core/server/changes';
import { EventsService } from '../../core/events';
import { Pages } from '../../core/pages/pages';
import { UiService } from '../../core/popups/ui';
import { invalidate_vehicles } from './garage';

/** The request named no vehicle. The server's message about that would mean nothing to the member. */
export const unnamed = 'vehicle_filter_empty';

const gone = ['vehicle_not_found', 'service_details_not_found', unnamed];

interface VehicleAskOptions extends AskOptions {
  handles?: readonly string[];
}

/** Sends requests about a vehicle, and opens the list of vehicles if the vehicle is gone. */
@Service()
export class VehicleApi {
  private readonly api = inject(ApiService);
  private readonly changes = inject(Changes);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  /** Shows the loading overlay, unless the options say otherwise. */
  async ask<A extends keyof Actions>(
    action: A,
    send: Actions[A]['send'],
    { handles = [], ...options }: VehicleAskOptions = {},
  ): Promise<ApiReply<Actions[A]['reply']>> {
    const reply = await this.api.ask(action, send, { overlay: true, ...options, handles: [unnamed, ...handles] });
    if (reply.here && !handles.includes(reply.status)) this.handle_status(reply.status);
    return reply;
  }

  /** Saves a change to a vehicle. When the reply is lost, everything on screen about vehicles is reloaded. */
  async save<A extends keyof Actions>(
    action: A,
    send: Actions[A]['send'],
    handles: readonly string[] = [],
  ): Promise<ApiReply<Actions[A]['reply']>> {
    const reply = await this.changes.save(action, send, invalidate_vehicles, { handles: [unnamed, ...handles] });
    if (reply.here && !handles.includes(reply.status)) this.handle_status(reply.status);
    return reply;
  }

  /**
   * Saves a change and shows the server's message. After a success `saved` updates what is on screen. Returns whether
   * the change is saved and its page is still open.
   */
  async change<A extends keyof Actions>(action: A, send: Actions[A]['send'], saved: () => unknown): Promise<boolean> {
    const reply = await this.save(action, send);
    if (!reply.ok) return false;
    void saved();
    this.ui.show_success(reply.message);
    return reply.here;
  }

  /** Opens another page, or reloads the shop's settings, if the status requires it. */
  handle_status(status: string): void {
    if (gone.includes(status)) void this.pages.go('/active-vehicles');
    // The shop has switched the vehicle-data service off. With the new settings the app hides its pages.
    if (status === 'vehicle_api_integration_off') this.events.publish('Refresh:get_main_api_data');
  }
}
