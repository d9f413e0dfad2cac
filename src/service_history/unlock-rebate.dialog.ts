/*
 * Collects the answers to a survey, or one recommendation when the shop asks no questions, and
 * sends them to unlock a visit's rebate. Signals hold the answers, `survey` derives the rules from
 * the shop's settings, and `ready` enables Submit. `submit` keeps an order: send, settle a lost
 * reply, update the cached data, and only then show the good news if the page is still open. The
 * sheet ends by closing or by going to the rebate list.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import lockSimpleOpen from '@phosphor-icons/core/regular/lock-simple-open.svg';

import { CommonService } from '../core/common';
import { dollars } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { rebate_unlocked } from '../core/popups/good-news';
import type { Flag } from '../core/server/records';
import { RewardPopups } from '../core/member/reward-popups';
import { closes } from '../core/popups/sheets';
import { AppSheet } from '../core/views/app-sheet';
import { ChoiceButtons } from '../core/views/choice-buttons';
import { Run } from '../core/views/run.directive';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import { change_visit, loaded_visit } from './service-record';
import { survey_of } from './survey';
import { unlock_offer } from './visit-rebate';
import { VisitSurvey } from './visit-survey';

/** A short survey about a visit. Answering it unlocks the rebate that the visit has earned. */
@Component({
  selector: 'app-unlock-rebate-balance',
  imports: [AppSheet, ChoiceButtons, IonButton, IonCheckbox, IonIcon, Run, VisitSurvey],
  template: `
    <app-sheet [full_height]="survey().asks.comments">
      <div class="section form">
        <h2 class="question">Unlock {{ balance() }} rebate dollars</h2>
        @if (survey().has_questions) {
          <visit-survey
            [asks]="survey().asks"
            [(stars)]="stars"
            [(refer_friend)]="refer_friend"
            [(comments)]="comments"
          />
        } @else {
          <choice-buttons label="Recommendation" [choices]="recommendations" [(value)]="recommends" />
        }
        <ion-checkbox
          labelPlacement="end"
          justify="start"
          [checked]="is_authorized()"
          (ionChange)="is_authorized.set($event.detail.checked)"
        >
          I authorize you to post my answer on your website &amp; other 3rd party sites.
        </ion-checkbox>
        <p class="remark">
          <ion-icon name="lock-simple-open" aria-hidden="true" />Click submit to unlock {{ balance() }} rebate dollars.
        </p>
      </div>
      <div footer class="sheet-foot">
        <ion-button fill="clear" (click)="close()">Cancel</ion-button>
        <ion-button [disabled]="!ready()" [run]="() => submit()">Submit</ion-button>
      </div>
    </app-sheet>
  `,
})
export class UnlockRebateDialog {
  readonly ronumber = input.required<string>();
  readonly unlock_balance = input.required<string>();
  readonly close = closes();

  private readonly api = inject(VehicleApi);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly rewards = inject(RewardPopups);

  protected readonly recommendations = [
    ['1', 'Yes, I would recommend service as 5 stars to friends.'],
    ['0', 'No, service did not meet my expectations this time.'],
  ] as const;
  /**
   * Zero stars and an empty `refer_friend` count as unanswered, so a required question blocks
   * Submit until the member responds.
   */
  protected readonly stars = signal(0);
  protected readonly refer_friend = signal<Flag>('');
  protected readonly comments = signal('');
  /**
   * Starts with an answer already chosen, and `ready` doesn't check it.
   */
  protected readonly recommends = signal<Flag>('1');
  /**
   * Holds up Submit only if the shop's `authorize_3rd_party_posting_status` is '1', but is sent in
   * either case.
   */
  protected readonly is_authorized = signal(false);

  protected readonly balance = computed(() => dollars(this.unlock_balance()));
  /**
   * When the shop has no rebate settings, `survey_of` falls back on an empty object. It then asks
   * nothing, and the template shows the recommendation instead.
   */
  protected readonly survey = computed(() => survey_of(this.common.shop_info.rebate_module_data));
  protected readonly ready = computed(() =>
    this.survey().is_answered({
      stars: this.stars(),
      refer_friend: this.refer_friend(),
      comments: this.comments(),
      is_authorized: this.is_authorized(),
    }),
  );

  constructor() {
    use_icons({ 'lock-simple-open': lockSimpleOpen });
  }

  protected async submit(): Promise<void> {
    // The cache name is built from both fields, so this finds the visit only if they equal the
    // ones it was loaded with.
    const visit = { manual_service_id: '', ronumber: this.ronumber() };
    // Sends the survey's answers and the recommendation together; `is_review_form_enable` tells
    // which of them the member was shown.
    const reply = await this.api.save('unlock_rebate_balance', {
      star_rating: this.stars(),
      refer_friend: this.refer_friend(),
      comments: this.comments(),
      ronumber: this.ronumber(),
      is_review_form_enable: this.survey().has_questions,
      review_off_refer_friend: this.recommends(),
      is_authorize_to_publish: this.is_authorized(),
    });
    if (reply.status === 'lost') {
      // After a lost reply `save` has reloaded the visit.
      const now = loaded_visit(visit);
      // A reloaded visit without an offer means that the unlock succeeded although its reply was
      // lost, so the sheet closes. If the visit isn't loaded or still has its offer, the sheet
      // stays open for another try.
      if (now && !unlock_offer(now)) this.close();
    }
    if (!reply.ok) return;
    // Comes before the check of `here`, as does the count below: the cached data must be right
    // even when the member has left the page.
    change_visit(visit, { available_unlock_rebate_balance: '' });
    const { total_running_rebate_balance: total, unlocked_balance } = reply;
    // A reply without a total leaves the present count alone.
    if (total) this.common.update_counts({ available_rebate_balance: total });
    if (!reply.here) return;
    const answer = await this.rewards.open_popup(rebate_unlocked(unlocked_balance, total));
    // Any other answer, or none at all, just closes the sheet.
    if (answer?.type === 'open_rebate_detail') await this.pages.go('/rebate-list');
    else this.close();
  }
}
