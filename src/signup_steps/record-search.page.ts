/*
 * Lists the shop's customers that match a search and lets the member pick one. The `by_member`
 * signal and the shared `cust_last_name` together decide what is asked, and `matches` turns them
 * into a cached list. A picked record is usually handed to the proof page; from the menu, a record
 * marked for direct connection is connected right here. The shared text outlives the page, so that
 * the proof page can reopen the same search.
 */
import { Component, computed, DestroyRef, inject, OnInit, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import clock from '@phosphor-icons/core/regular/clock.svg';
import identificationCard from '@phosphor-icons/core/regular/identification-card.svg';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';

import { ApiService } from '../core/server/api';
import { cached_list } from '../core/cache/cached-list';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { list_of } from '../core/cache/cache';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { ListRows, RowOf } from '../core/views/list-rows';
import shop from '../theme/shop.css';
import type { CustomerMatch } from './actions';
import { RecordConnection } from './record-connection';
import { proof_pages, record_step_context } from './record-step-context';
import { MemberStep } from './shared/member-step';
import { RecordSearch } from './shared/record-search';

const by_name = {
  found: 'TOP NAME MATCHES',
  none: 'Sorry, no customer account found matching that last name. Please check for accuracy and try again.',
};
/**
 * For an undefined `back`, `MemberStep` puts its own label: "Skip" in the sign-up, "Profile" in
 * the tour.
 */
const words = {
  signup: {
    title: 'Connect to customer record',
    back: undefined,
    found: 'PICK ONE OF THESE MATCHES WE FOUND',
    none: "Sorry, we can't find a matching customer record on file.",
  },
  tour: { title: '', back: undefined, ...by_name },
  menu: { title: 'Connect To Account', back: 'Cancel', ...by_name },
};

const matches_of = (name: string) => list_of<CustomerMatch>(name, (record) => record.cust_id);

/** Finds the member among the shop's customers. In the sign-up, the server first searches by the member's own data. */
@Component({
  selector: 'app-connect-customer-step1',
  imports: [IonButton, IonIcon, IonItem, IonLabel, IonSearchbar, ListRows, MemberStep, RowOf],
  templateUrl: './record-search.page.html',
})
export class RecordSearchPage implements OnInit {
  private readonly api = inject(ApiService);
  protected readonly common = inject(CommonService);
  private readonly connection = inject(RecordConnection);
  private readonly pages = inject(Pages);
  private readonly search = inject(RecordSearch);

  protected readonly context = record_step_context();
  protected readonly words = words[this.context.opened_from];
  protected readonly in_signup = this.context.opened_from === 'signup';
  /** The server searches by the member's own data, so there is no text to type. */
  protected readonly by_member = signal(this.in_signup && !this.common.cust_last_name);
  /**
   * Read once when the page is created, so a connection made on this page doesn't turn it true
   * while `pick` is still moving on.
   */
  private readonly is_done = this.context.opened_from === 'menu' && !!this.common.customer_id;
  /** The app has access to the shop's records, and the member isn't connected to one yet. */
  protected readonly is_open = this.common.shop_info.billing_package_datasync_status !== '0' && !this.is_done;

  /** Each search text has its own list, so that none shows the matches of another. */
  protected readonly matches = cached_list(() => {
    const { cust_last_name: last_name, subscriber_id } = this.common;
    const by_member = this.by_member();
    // Outside the sign-up the spread of false adds nothing, so the flag is left out; in the
    // sign-up it is sent as either true or false.
    const search_data = {
      last_name,
      subscriber_id,
      ...(this.in_signup && { is_customer_connect_auto_search: by_member }),
    };
    // With the text 'Lee' the list is named 'customers/Lee'. In the sign-up without a text,
    // `by_member` is true and the name is 'customers/'. In the tour without a text there is
    // nothing to search by, and the name is empty.
    const searches = this.is_open && (by_member || last_name);
    return {
      list: matches_of(searches ? `customers/${last_name}` : ''),
      action: 'get_customer_list',
      send: { search_data: this.api.addDeviceIdOsType(search_data) },
      rows: 'customer_list',
    };
  });
  /**
   * False both for an empty list and while there are no rows yet, so it can't tell the two apart.
   */
  protected readonly has_found = computed(() => !!this.matches.rows()?.length);

  constructor() {
    use_icons({ clock, 'identification-card': identificationCard, 'plus-circle': plusCircle });
    use_styles(shop);
    // Forgets the text only when the tour is left for the profile. On the way to the proof page it
    // has to stay, because going back from there searches by it again.
    inject(DestroyRef).onDestroy(() => {
      const left_tour = this.context.opened_from === 'tour' && this.common.current_page_url === '/profile';
      if (left_tour) this.common.cust_last_name = '';
    });
  }

  ngOnInit(): void {
    if (this.context.opened_from === 'menu') this.pages.on_back(this.context.cancel);
    // Tested first because `is_done` also makes `is_open` false; the other way round, a connected
    // member would be sent through `cancel`. In the sign-up and the tour `cancel` is `go_on`, so
    // without access to the records the step is passed over.
    if (this.is_done) void this.pages.go('/profile');
    else if (!this.is_open) this.context.cancel();
  }

  protected async choose_search(): Promise<void> {
    const text = await this.search.choose(undefined, [{ text: 'Type in my own search', value: '' }]);
    // Compares with undefined, since the empty string is a real answer: it stands for "Type in my
    // own search" and leaves the page without a text to search by. A test for falsy values would
    // treat it as a cancel.
    if (text === undefined) return;
    this.by_member.set(false);
    this.common.cust_last_name = text;
  }

  protected readonly reload = (): Promise<void> => this.matches.reload();

  protected search_by_member(): void {
    this.by_member.set(true);
    // With the text gone, the page also starts in this mode again when the member comes back to it
    // in the sign-up.
    this.common.cust_last_name = '';
  }

  protected async pick(record: CustomerMatch): Promise<void> {
    const { opened_from } = this.context;
    // The mark counts only from the menu; in the sign-up and the tour a marked record still needs
    // the proof. The return below holds even if the member declines, so that no proof page opens
    // after that.
    if (opened_from === 'menu' && record.is_this_cust_can_direct_connect) {
      if (await this.connection.connect(record.cust_id)) await this.context.go_on();
      return;
    }
    // Must come before the navigation, while the list is still on screen. The parameters go along
    // so that the proof page knows where the search was to return to.
    await this.matches.save_scroll_position();
    await this.pages.go(proof_pages[opened_from], this.common.current_page_params, { hand_over: { record } });
  }
}
