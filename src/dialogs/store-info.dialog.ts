import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import addressBook from '@phosphor-icons/core/regular/address-book.svg';
import clock from '@phosphor-icons/core/regular/clock.svg';
import facebookLogo from '@phosphor-icons/core/regular/facebook-logo.svg';
import globe from '@phosphor-icons/core/regular/globe.svg';
import googleLogo from '@phosphor-icons/core/regular/google-logo.svg';
import instagramLogo from '@phosphor-icons/core/regular/instagram-logo.svg';
import linkedinLogo from '@phosphor-icons/core/regular/linkedin-logo.svg';
import mapPin from '@phosphor-icons/core/regular/map-pin.svg';
import phone from '@phosphor-icons/core/regular/phone.svg';
import pinterestLogo from '@phosphor-icons/core/regular/pinterest-logo.svg';
import tiktokLogo from '@phosphor-icons/core/regular/tiktok-logo.svg';
import xLogo from '@phosphor-icons/core/regular/x-logo.svg';
import youtubeLogo from '@phosphor-icons/core/regular/youtube-logo.svg';

import { ApiService } from '../core/server/api';
import { cached_record } from '../core/cache/cached-record';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import { SessionService } from '../core/member/session';
import { rows_of } from '../core/server/server-values';
import { AppSheet } from '../core/views/app-sheet';
import type { DropOffLocationDetails, FollowUsLink } from './actions';
import { PlaceChoice } from './place-choice';
import { DropOffRows } from './shared/drop-off-rows';
import { DropOffSelect } from './shared/drop-off-select';
import { ShopState } from './shop-state';

const networks = {
  facebook: facebookLogo,
  instagram: instagramLogo,
  youtube: youtubeLogo,
  google: googleLogo,
  linkedin: linkedinLogo,
  pinterest: pinterestLogo,
  tiktok: tiktokLogo,
  twitter: xLogo,
};

/** Contact details of the shop or a drop-off location, its social networks and the payments it accepts. */
@Component({
  selector: 'app-store-info',
  imports: [
    AppSheet,
    DropOffRows,
    DropOffSelect,
    IonButton,
    IonIcon,
    IonItem,
    IonLabel,
    IonList,
    IonSkeletonText,
    NgTemplateOutlet,
    ShopState,
  ],
  templateUrl: './store-info.dialog.html',
})
export class StoreInfoPage {
  private readonly api = inject(ApiService);
  protected readonly common = inject(CommonService);
  protected readonly openLink = openLink;

  protected readonly follow_us = cached_record(() => ({
    cache: 'follow_us_data',
    action: 'get_followus',
    send: null,
    read: (reply) => rows_of(reply.follow_us_data),
  }));
  protected readonly payments = cached_record(() => ({
    cache: 'autopayment_list',
    action: 'get_payment_accepted',
    send: null,
    read: (reply) => rows_of(reply.autopayment),
  }));

  protected readonly reload = () => Promise.all([this.follow_us.reload(), this.payments.reload()]);

  /** "own" is the shop itself, whose data are already loaded. */
  protected readonly place = new PlaceChoice<'own' | DropOffLocationDetails>(async (drop_off_location_id) => {
    if (drop_off_location_id === 'own') return 'own';
    const { location_id } = this.common;
    const send = { location_id, drop_off_location_id };
    const reply = await this.api.ask('get_drop_off_location_details', send, { overlay: true });
    return reply.drop_off_location_data ?? null;
  });
  protected readonly card = computed(() => {
    const { shop_info, has_drop_off_locations } = this.common;
    const place = has_drop_off_locations ? this.place.shown() : 'own';
    if (place !== 'own') {
      return (
        place && {
          ...place,
          hours: place.drop_off_service_hour_one_line,
          vcard: place.drop_off_location_vcard_url,
          open_or_closed: place.shop_n_holiday_status?.shop_open_close_status,
        }
      );
    }
    return {
      ...shop_info,
      hours: shop_info.service_hour_one_line,
      vcard: shop_info.corporate_vcard_url,
      shop_status: shop_info.shop_n_holiday_status?.shop_status,
      open_or_closed: shop_info.shop_n_holiday_status?.shop_open_close_status,
    };
  });

  constructor() {
    use_icons({ 'address-book': addressBook, clock, globe, 'map-pin': mapPin, phone, ...networks });
    void inject(SessionService).get_logged_in_user_data();
    inject(EventsService).publish('Refresh:get_main_api_data');
  }

  protected icon_of({ fontawesome_class = '' }: FollowUsLink): string {
    return Object.keys(networks).find((network) => fontawesome_class.includes(network)) ?? 'globe';
  }
}
