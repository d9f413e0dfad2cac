/*
 * Shows the member's profile and connects its rows to the services that act on them.
 * `profile_rows` decides what is listed; this page supplies the actions, and reloads the record
 * and the tour after a change that affected them. Opening the page also reloads the tour and has
 * the push service follow or register. Pulling to refresh and leaving a club share the same
 * `refresh`.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonNote } from '@ionic/angular/ion-note';
import { IonToggle } from '@ionic/angular/ion-toggle';
import appleLogo from '@phosphor-icons/core/regular/apple-logo.svg';
import bell from '@phosphor-icons/core/regular/bell.svg';
import chat from '@phosphor-icons/core/regular/chat.svg';
import downloadSimple from '@phosphor-icons/core/regular/download-simple.svg';
import envelopeSimple from '@phosphor-icons/core/regular/envelope-simple.svg';
import facebookLogo from '@phosphor-icons/core/regular/facebook-logo.svg';
import gift from '@phosphor-icons/core/regular/gift.svg';
import googleLogo from '@phosphor-icons/core/regular/google-logo.svg';
import pencilSimple from '@phosphor-icons/core/regular/pencil-simple.svg';
import slidersHorizontal from '@phosphor-icons/core/regular/sliders-horizontal.svg';
import userPlus from '@phosphor-icons/core/regular/user-plus.svg';

import { CommonService } from '../core/common';
import { DeviceFacts } from '../core/device/facts';
import { DeviceSettings } from '../core/device/device-settings';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { member_record } from '../core/member/member-record';
import { OwnerPhoto } from '../core/member/owner-photo';
import { Pages } from '../core/pages/pages';
import { PushService } from '../core/member/push';
import { Sheets } from '../core/popups/sheets';
import { use_styles } from '../core/look/styles';
import { MemberPhoto } from '../core/views/member-photo';
import { RecordOf } from '../core/views/record.directive';
import { StarBadge } from '../core/views/star-badge';
import { Switch } from '../core/views/switch.directive';
import { TourCard } from '../core/views/tour-card';
import { AppPage } from '../frames/app-page';
import { profile_tour } from '../signup_steps/shared/profile-tour';
import { RecordSearch } from '../signup_steps/shared/record-search';
import contact from '../theme/contact.css';
import { AccountClosing } from './account-closing';
import { Clubs } from './clubs';
import { profile_rows } from './profile-rows';
import { SignInSwitches } from './sign-in-switches';

/**
 * `id` is the field of the member's record that is filled when the account is linked. `as const`
 * keeps these names exact, so that they can index the record.
 */
const providers = [
  { name: 'Facebook', icon: 'facebook-logo', id: 'facebook_user_id' },
  { name: 'Google', icon: 'google-logo', id: 'google_user_id' },
  { name: 'Apple', icon: 'apple-logo', id: 'apple_user_id' },
] as const;

/** The member's profile, with the settings of their account. */
@Component({
  selector: 'app-profile',
  imports: [
    AppPage,
    IonButton,
    IonButtons,
    IonIcon,
    IonItem,
    IonLabel,
    IonList,
    IonNote,
    IonToggle,
    MemberPhoto,
    RecordOf,
    SignInSwitches,
    StarBadge,
    Switch,
    TourCard,
  ],
  templateUrl: './profile.page.html',
})
export class ProfilePage {
  /**
   * Protected members can be used by the template, private ones only by this class.
   */
  protected readonly account_closing = inject(AccountClosing);
  protected readonly clubs = inject(Clubs);
  protected readonly common = inject(CommonService);
  protected readonly device_settings = inject(DeviceSettings);
  protected readonly facts = inject(DeviceFacts);
  protected readonly pages = inject(Pages);
  private readonly photo = inject(OwnerPhoto);
  private readonly push = inject(PushService);
  private readonly record_search = inject(RecordSearch);
  private readonly sheets = inject(Sheets);

  protected readonly member = member_record();
  protected readonly tour = profile_tour();
  /**
   * Keeps the providers whose field has a value. Without a record the list is empty.
   */
  protected readonly linked_accounts = computed(() => providers.filter(({ id }) => this.member.value()?.[id]));
  /**
   * Hands over the whole service, whose data is read inside the computation, so the rows can
   * follow later changes. The actions are only wrapped here and run when a row is opened.
   */
  protected readonly rows = computed(() =>
    profile_rows(this.common, {
      go: (path) => this.pages.go(path),
      find_record: () => this.find_record(),
      // Ends in another page or changes nothing more here, so unlike `leave` it isn't followed by
      // a refresh.
      join_text_club: (phone) => this.clubs.join_with(phone),
      leave: (club) => this.refresh_after(this.clubs.leave(club)),
    }),
  );

  constructor() {
    use_styles(contact);
    use_icons({
      'apple-logo': appleLogo,
      bell,
      chat,
      'download-simple': downloadSimple,
      'envelope-simple': envelopeSimple,
      'facebook-logo': facebookLogo,
      gift,
      'google-logo': googleLogo,
      'pencil-simple': pencilSimple,
      'sliders-horizontal': slidersHorizontal,
      'user-plus': userPlus,
    });
    // A constructor can't wait, so both requests run on while the page is being shown.
    void this.tour.reload();
    void this.push.follow_or_register();
    // The clubs' coupons may have changed.
    if (!this.common.just_started) inject(EventsService).publish('Refresh:get_main_api_data');
  }

  /**
   * Starts both reloads together; the promise is fulfilled once both are done.
   */
  protected readonly refresh = () => Promise.all([this.member.reload(), this.tour.reload()]);
  protected readonly allow_push = (on: boolean) => this.push.set(on);

  protected async change_photo(): Promise<void> {
    await this.photo.change();
    // Waits for the change to end first: a reload started earlier could still describe the state
    // before the new photo.
    await this.tour.reload();
  }

  protected change_email(): Promise<void> {
    // Opens as a sheet over the profile, and loads the dialog's code only then.
    return this.sheets.open(async () => (await import('./update-email.dialog')).UpdateEmailPage);
  }

  /**
   * Takes a change that is already under way. When the member declines the question or the server
   * refuses, `leave` gives false and nothing is reloaded. An invitation accepted in the meantime
   * gives true, so the rows then show the membership instead of the pending number.
   */
  private async refresh_after(change: Promise<boolean | undefined>): Promise<void> {
    if (await change) await this.refresh();
  }

  /**
   * Works in two steps: the member first chooses how to search, then that search is opened.
   * Without a choice nothing opens.
   */
  private async find_record(): Promise<void> {
    const search = await this.record_search.choose();
    if (search) await this.record_search.open({ search });
  }
}
