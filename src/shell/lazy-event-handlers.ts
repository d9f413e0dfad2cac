/*
 * Subscribes to events at the start, but fetches the code that handles them when it is needed.
 * Each handler first awaits its service through inject_later and then passes the event's data on.
 * Menus is the exception: it is imported and injected directly. EventHandlers.listen calls listen
 * once its own subscriptions are in place.
 */
import { inject, Service } from '@angular/core';

import { EventsService, GateRequest, program_names } from '../core/events';
import { inject_later } from '../core/inject-later';
import { Menus } from './menus/menus';

/** Handles events whose code loads with the first of them. */
@Service()
export class LazyEventHandlers {
  private readonly events = inject(EventsService);
  /**
   * The path has to stay inside a dynamic import: a normal import of the class at the top would
   * pull its code into this file's bundle.
   */
  private readonly dialogs = inject_later(async () => (await import('./dialogs')).Dialogs);
  private readonly gates = inject_later(async () => (await import('./program-gates')).ProgramGates);
  private readonly links = inject_later(async () => (await import('./links')).Links);
  private readonly live_chat = inject_later(async () => (await import('./live-chat')).LiveChat);
  private readonly mailed_accounts = inject_later(
    async () => (await import('../auth/shared/mailed-accounts')).MailedAccounts,
  );
  private readonly menus = inject(Menus);
  private readonly message_links = inject_later(async () => (await import('./message-links')).MessageLinks);
  private readonly calls_and_directions = inject_later(
    async () => (await import('./calls-and-directions')).CallsAndDirections,
  );
  private readonly wizards = inject_later(async () => (await import('./wizards')).Wizards);

  listen(): void {
    const {
      dialogs,
      events,
      gates,
      links,
      live_chat,
      mailed_accounts,
      menus,
      message_links,
      calls_and_directions,
      wizards,
    } = this;
    // An assigned function and not a subscription: the table's dialogs all go through it, so a new
    // row needs no line here. The void marks that nobody waits for the dialog to close.
    events.open_dialog = (event, data) => void dialogs().then((dialogs) => dialogs.open(event, data));
    for (const name of program_names) {
      // The outer call runs during listen and fixes ask_server, the inner one runs for each event.
      // For the name "rewards", go_to_rewards_page passes true and go_to_rewards_page_instant
      // passes false.
      const open = (ask_server: boolean) => (request: GateRequest) =>
        void gates().then((gates) => gates.open_program(name, request, ask_server));
      events.subscribe(`go_to_${name}_page`, open(true));
      events.subscribe(`go_to_${name}_page_instant`, open(false));
    }
    events.subscribe('open_menu', (name) => void menus.open(name));
    events.subscribe(
      'phonecallTab',
      () => void calls_and_directions().then((calls_and_directions) => calls_and_directions.call()),
    );
    events.subscribe(
      'open_call_options',
      () => void calls_and_directions().then((calls_and_directions) => calls_and_directions.offer_calls()),
    );
    // An event without a location is passed on as an empty string, so offer_directions gets a
    // string either way.
    events.subscribe(
      'gotoDirections',
      ({ drop_off_location_id = '' }) =>
        void calls_and_directions().then((calls_and_directions) =>
          calls_and_directions.offer_directions(drop_off_location_id),
        ),
    );
    events.subscribe('OPEN_SCHEDULE_STEPS', () => void wizards().then((wizards) => wizards.request_appointment()));
    events.subscribe('OPEN_CONTACT_US_STEPS', (about) => void wizards().then((wizards) => wizards.contact_shop(about)));
    events.subscribe('open_chat', () => void live_chat().then((chat) => chat.open_chat_modal()));
    events.subscribe('find_chat', () => void live_chat().then((chat) => chat.check_chat_exists()));
    events.subscribe('parse_deeplink_using_api', (link) => void links().then((links) => links.follow_in_text(link)));
    events.subscribe('follow_message_link', (message) => void message_links().then((links) => links.follow(message)));
    // Landing publishes this with the token and subscriber_id from a mailed address, possibly as
    // the very first step of the app, so the subscription has to exist before land() runs.
    events.subscribe(
      'email_verified',
      (session) => void mailed_accounts().then((mail) => mail.sign_in_verified(session)),
    );
    events.subscribe('activate_account', (account) => void mailed_accounts().then((mail) => mail.activate(account)));
  }
}
