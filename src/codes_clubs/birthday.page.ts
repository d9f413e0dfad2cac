/*
 * Lets a member pick a month and a day in two selects and sends them as one birth date. The
 * selects write into `form`, and the step counts as ready once both entries are filled. The step
 * then calls `save`, which sends the date and goes on only after an ok reply and a truthy result
 * from the reward popup. The place the page was opened from, held in `context`, decides the button
 * label, the help link, the offer's icon and whether an event is published at the start.
 */
import { Component, inject, input } from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import gift from '@phosphor-icons/core/regular/gift.svg';
import star from '@phosphor-icons/core/regular/star.svg';

import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { entries } from '../core/cache/entries';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { RewardPopups } from '../core/member/reward-popups';
import { use_styles } from '../core/look/styles';
import { HowItWorks } from '../core/views/how-it-works';
import { OfferCard } from '../dialogs/shared/offer-card';
import { birthday_offer, Offer } from '../dialogs/shared/program-offers';
import { MemberStep } from '../signup_steps/shared/member-step';
import { step_context } from '../signup_steps/shared/step-context';
import shop from '../theme/shop.css';

/**
 * A name's position becomes the month number that is sent, so the order matters while the labels
 * are only shown.
 */
const months = ['JAN', 'FEB', 'MAR', 'APR', 'MAY', 'JUNE', 'JULY', 'AUG', 'SEPT', 'OCT', 'NOV', 'DEC'];
/**
 * Turns a zero-based position into a one-based string of two digits: 0 gives '01', 8 gives '09'
 * and 11 gives '12'.
 */
const numbered = (at: number) => String(at + 1).padStart(2, '0');

/** The member joins the birthday club. */
@Component({
  selector: 'app-join-birthday-club',
  imports: [HowItWorks, IonSelect, IonSelectOption, MemberStep, OfferCard],
  template: `
    <member-step
      [title]="title()"
      [context]="context"
      [next]="save"
      [next_label]="context.opened_from === 'signup' ? 'Next' : 'Join'"
      [ready]="!!form.birth_month && !!form.birth_day"
    >
      <div class="section form">
        <div class="stack">
          <h2 class="question">Want a gift sent on your birthday?</h2>
          <p class="quiet">Join the club so we don't forget your special day.</p>
        </div>
        <div>
          <h2 class="list-head">SELECT BIRTHDATE</h2>
          <div class="form-row">
            @for (part of parts; track part.entry) {
              <ion-select
                class="huge"
                interface="alert"
                labelPlacement="stacked"
                [label]="part.label"
                [interfaceOptions]="{ header: 'Select ' + part.label }"
                [value]="form[part.entry]"
                (ionChange)="form[part.entry] = $event.detail.value"
              >
                @for (choice of part.choices; track choice[0]) {
                  <ion-select-option [value]="choice[0]">{{ choice[1] }}</ion-select-option>
                }
              </ion-select>
            }
          </div>
        </div>
        @if (context.opened_from !== 'tour') {
          <how-it-works text="Answers to birthday club questions" dialog="OPEN_MODEL:how_birthday_club_Work" />
        }
      </div>
      <offer-card [offer]="offer" />
    </member-step>
  `,
})
export class BirthdayPage {
  /**
   * Two of the three routes to this page pass no title, hence the empty default.
   */
  readonly title = input('');

  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly popups = inject(RewardPopups);

  protected readonly context = step_context();
  /**
   * The keys must match the `entry` values in `parts`, because the template reads and writes
   * `form[part.entry]`. An empty string counts as not chosen and keeps the step from being ready.
   */
  protected readonly form = entries({ birth_month: '', birth_day: '' }, () => this.common.subscriber_data);
  /**
   * Each choice pairs the value kept in the form with the label shown: June is ['06', 'JUNE'],
   * while a day has the same text twice. `as const` keeps the entry names literal, so they can
   * index `form`.
   */
  protected readonly parts = [
    { entry: 'birth_month', label: 'Month', choices: months.map((name, at) => [numbered(at), name]) },
    { entry: 'birth_day', label: 'Date', choices: Array.from({ length: 31 }, (_, at) => [numbered(at), numbered(at)]) },
  ] as const;
  /**
   * Reads `context`, so it has to be declared after it. The spread makes a copy, which leaves the
   * icon of the shared `birthday_offer` as it is.
   */
  protected readonly offer: Offer =
    this.context.opened_from === 'tour' ? birthday_offer : { ...birthday_offer, icon: 'gift' };

  constructor() {
    use_icons({ gift, star });
    use_styles(shop);
    if (this.context.opened_from === 'menu') inject(EventsService).publish('Refresh:get_main_api_data');
  }

  /**
   * Held in a field as an arrow function because the template passes it to the step as a value; a
   * plain method would lose `this` when called from there.
   */
  protected readonly save = async (): Promise<void> => {
    const { birth_month, birth_day } = this.form;
    const { subscriber_id } = this.common;
    // The date has no year: '06' and '09' are sent as '06/09'.
    const birthdate_data = this.api.addDeviceIdOsType({ birth_date: `${birth_month}/${birth_day}`, subscriber_id });
    const reply = await this.api.ask('update_birthdate', { birthdate_data }, { overlay: true });
    // The order of the two conditions matters: the popup opens only for an ok reply, and the page
    // waits for its result before going on.
    if (reply.ok && (await this.popups.open_reward_earn_success_popup(reply))) await this.context.go_on();
  };
}
