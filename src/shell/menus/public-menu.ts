/*
 * Supplies what the public menu shows: the rows that lead to the shop's pages, the shop's decoded
 * review stars and a flag that tells whether the menu can be used. The rows start from fixed
 * lists, and what varies by shop is read from CommonService inside computed values, which run when
 * first read and again only after a signal they read has changed. The constructor registers the
 * pictures under the names by which the rows refer to them.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonMenu } from '@ionic/angular/ion-menu';
import arrowSquareOut from '@phosphor-icons/core/regular/arrow-square-out.svg';
import chats from '@phosphor-icons/core/regular/chats.svg';
import fileText from '@phosphor-icons/core/regular/file-text.svg';
import gift from '@phosphor-icons/core/regular/gift.svg';
import lockSimple from '@phosphor-icons/core/regular/lock-simple.svg';
import mapPin from '@phosphor-icons/core/regular/map-pin.svg';
import question from '@phosphor-icons/core/regular/question.svg';
import tag from '@phosphor-icons/core/regular/tag.svg';
import usersThree from '@phosphor-icons/core/regular/users-three.svg';
import wrench from '@phosphor-icons/core/regular/wrench.svg';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import { use_icons } from '../../core/look/icons';
import { open_shop_site } from '../../core/pages/open-link';
import type { Address } from '../../core/pages/page-row';
import { Pages } from '../../core/pages/pages';
import { ServerHtml } from '../../core/markup/server-html';
import { decode_form } from '../../core/text/text';
import { ShopLogo } from '../../core/views/shop-logo';
import { MenuHead } from './menu-head';

interface Entry {
  label: string;
  /**
   * Must equal a key passed to `use_icons` in the constructor, hyphens included: 'users-three'
   * works because it is registered there for the `usersThree` import.
   */
  icon: string;
  path: Address;
  bar: string;
}

/**
 * Shared by all instances and handed out as it is when the shop has no drop-off locations, so
 * nothing may change it in place.
 */
const entries: readonly Entry[] = [
  { label: 'Reviews', icon: 'chats', path: '/reviews', bar: 'reviewmenu' },
  { label: 'Specials', icon: 'tag', path: '/online-specials', bar: 'specialmenu' },
  { label: 'Services', icon: 'wrench', path: '/our-services', bar: 'OurServicesPage' },
  { label: 'FAQ', icon: 'question', path: '/faq', bar: 'FaqPage' },
  { label: 'Exclusive Offers', icon: 'gift', path: '/special-offers-list', bar: 'specialinvitemenu' },
  { label: 'Team', icon: 'users-three', path: '/our-team', bar: 'OurTeamPage' },
];
/**
 * Kept out of `entries` because it depends on the shop.
 */
const drop_off_entry: Entry = {
  label: 'Drop-Off Locations',
  icon: 'map-pin',
  path: '/custom-locations',
  bar: 'CustomLocationsPage',
};

/** The shop's menu: its pages and its contact details. */
@Component({
  selector: 'public-menu',
  imports: [IonButton, IonContent, IonIcon, IonItem, IonLabel, IonList, IonMenu, MenuHead, ServerHtml, ShopLogo],
  templateUrl: './public-menu.html',
})
export class PublicMenu {
  protected readonly common = inject(CommonService);
  protected readonly events = inject(EventsService);
  protected readonly pages = inject(Pages);
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly open_shop_site = open_shop_site;

  /**
   * With drop-off locations this gives seven rows, that one first, in a new array; otherwise it
   * gives the six fixed rows.
   */
  protected readonly entries = computed(() =>
    this.common.has_drop_off_locations ? [drop_off_entry, ...entries] : entries,
  );
  /**
   * A missing value becomes an empty text, so `decode_form` gets a string either way.
   */
  protected readonly review_stars = computed(() => decode_form(this.common.shop_info.review_stars ?? ''));
  /** The menu needs the shop's details, which may be missing during the start-up and after one that failed. */
  protected readonly usable = computed(
    () => !this.common.show_loading_text && this.common.current_page_name !== 'AppIssuePage',
  );

  constructor() {
    use_icons({
      'arrow-square-out': arrowSquareOut,
      chats,
      'file-text': fileText,
      gift,
      'lock-simple': lockSimple,
      'map-pin': mapPin,
      question,
      tag,
      'users-three': usersThree,
      wrench,
    });
  }
}
