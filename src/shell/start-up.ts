import { inject, Service } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { Router } from '@angular/router';

import { ApplicationStorageService } from '../core/device/application-storage';
import { CommonService } from '../core/common';
import { ConstantService } from '../core/shop/constant';
import { hide_splash_screen, on_notification_tapped, on_opened_by_link, set_up_screen } from '../core/device/app';
import { DeviceFacts } from '../core/device/facts';
import { network_type } from '../core/device/network';
import { device_type, on_phone } from '../core/device/platform';
import { EventsService } from '../core/events';
import { Issue, Pages } from '../core/pages/pages';
import { SessionService } from '../core/member/session';
import { start_timeout } from '../core/server/request';
import { BackButton } from '../core/pages/back-button';
import { inject_later } from '../core/inject-later';
import { Landing } from './landing';
import { LocationChoice } from '../core/shop/location-choice';
import { ShopService } from '../core/shop/shop-details';
import { EventHandlers } from './event-handlers';
import { is_replaced } from './page-code';
import { SecondTry } from './second-try';
import { Watch } from './watch';

/** Starts the app, and opens the first page. */
@Service()
export class StartUp {
  private readonly back_button = inject(BackButton);
  private readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);
  private readonly events = inject(EventsService);
  private readonly facts = inject(DeviceFacts);
  private readonly landing = inject(Landing);
  private readonly locations = inject(LocationChoice);
  private readonly pages = inject(Pages);
  private readonly push = inject_later(async () => (await import('../core/member/push')).PushService);
  private readonly push_taps = inject_later(async () => (await import('./push-taps')).PushTaps);
  private readonly router = inject(Router);
  private readonly second_try = inject(SecondTry);
  private readonly session = inject(SessionService);
  private readonly shop = inject(ShopService);
  private readonly storage = inject(ApplicationStorageService);
  private readonly event_handlers = inject(EventHandlers);
  private readonly title = inject(Title);
  private readonly watch = inject(Watch);

  async start(): Promise<void> {
    this.title.setTitle(this.constant.SHOP_NAME);
    this.common.device_type = device_type;
    void this.facts.read();
    void set_up_screen(this.constant.android_status_bar_background_color);
    this.router.setUpLocationChangeListener();
    this.event_handlers.listen();
    this.events.subscribe('store_chosen', () => void this.run(() => this.start_with_store()));
    this.back_button.listen();
    this.watch.listen();
    void on_opened_by_link((link) => void this.landing.follow(link));

    await this.run(() => this.start_from_storage());
  }

  /** If anything fails, opens a page that says so: the start-up screen must not stay for ever. */
  private async run(start: () => Promise<unknown>): Promise<void> {
    try {
      await start();
    } catch (error) {
      console.error(error);
      // If the server has another release by now, code of this one may be gone.
      const is_old = await is_replaced();
      if (!this.common.show_loading_text) return;
      if (is_old) await this.second_try.begin_once();
      await this.pages.show_issue('technical_issue');
    }
  }

  private async start_from_storage(): Promise<void> {
    await Promise.all([this.session.restore(), this.shop.restore(), this.restore_choices()]);
    on_notification_tapped((userdata) => void this.push_taps().then((taps) => taps.follow(userdata)));
    if (on_phone) void this.push().then((push) => push.start());
    void hide_splash_screen();
    if (!this.common.is_internet_available) {
      await this.pages.show_issue('offline');
      return;
    }
    const account_location = this.common.subscriber_data?.location_id;
    if (this.constant.APP_DATA_API_URL && this.shop.is_open) await this.start_with_known_shop(account_location);
    else await this.start_fresh(() => this.landing.land(), { account_location });
  }

  /** Opens a page at once with the stored details of the shop, and requests in the background what may have changed. */
  private async start_with_known_shop(account_location?: string): Promise<void> {
    const location = this.common.location_id;
    const details = this.shop.load(start_timeout);
    await this.landing.land();

    // The page stays, even if the app switches to another store: the member's record then reloads from there. A lost
    // reply shows no notice: the page keeps the data of the last run.
    const located = await this.locations.locate(start_timeout, account_location);
    if (located === 'choose') await this.pages.go('/location-list');
    else if (location !== this.common.location_id) await this.open_shop(() => this.session.get_logged_in_user_data());
    else if ((await details) === 'not_connected') await this.pages.show_issue('app_unavailable');
  }

  /**
   * Continues with the store that was just chosen. After the first choice, opens the link or address that started the
   * app, or the home page. The tour is left out: the customer wants to see the store.
   */
  private start_with_store(): Promise<void> {
    const { common, landing, pages } = this;
    const land = () =>
      landing.done ? pages.go(common.signed_in ? '/profile' : '/guest-home') : landing.land({ tour: false });
    return this.start_fresh(land, { refused: 'app_unavailable' });
  }

  /** Finds the store, loads its details, and opens a page. `refused`: the issue if the server refuses the stores. */
  private async start_fresh(
    land: () => Promise<unknown>,
    { account_location, refused }: { account_location?: string | undefined; refused?: Issue },
  ): Promise<void> {
    const located = await this.locations.locate(start_timeout, account_location);
    if (located === 'choose') await this.pages.go('/location-list');
    else if (located !== 'chosen') {
      await this.pages.show_issue((located === 'refused' && refused) || (await failure()));
    } else await this.open_shop(land);
  }

  private async open_shop(land: () => Promise<unknown>): Promise<void> {
    const loaded = await this.shop.load(start_timeout);
    if (loaded === 'open') await land();
    else await this.pages.show_issue(loaded === 'lost' ? await failure() : 'app_unavailable');
  }

  /** Restores the choices for the sign-in, and when the tour is due. */
  private async restore_choices(): Promise<void> {
    const { common, storage } = this;
    const [remember_me, touch_id, previous_user, next_tour] = await Promise.all([
      storage.get('is_remember_me_key'),
      storage.get('is_touch_id_key'),
      storage.get('previous_user_key'),
      storage.get('next_tour_step_show_datetime_key'),
    ]);
    common.is_remember_me = remember_me !== '0';
    common.is_touch_id = touch_id ? touch_id === '1' : common.is_remember_me;
    common.previous_user_data = previous_user;
    common.next_tour_step_show_datetime_data = next_tour ?? '';
  }
}

async function failure(): Promise<Issue> {
  return (await network_type()) === 'none' ? 'offline' : 'technical_issue';
}
