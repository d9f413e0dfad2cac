/*
 * Invites the member to ask the shop for gift codes to share, in words that depend on where they
 * came from. The `asked_from` input drives the page: it picks the texts and the stars on offer,
 * decides what happens on opening, and becomes a flag for the contact form. A member who came for
 * lack of a code is checked with the server in the background, which may move them to another
 * page. The step's button and the link in the text both run `ask_us`, which hands over to the
 * contact steps by an event.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import plus from '@phosphor-icons/core/regular/plus.svg';
import star from '@phosphor-icons/core/regular/star.svg';
import usersThree from '@phosphor-icons/core/regular/users-three.svg';

import { ApiService, is_refusal } from '../core/server/api';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import type { StarAction } from '../core/server/records';
import { UiService } from '../core/popups/ui';
import { HowItWorks } from '../core/views/how-it-works';
import { OfferCard } from '../dialogs/shared/offer-card';
import { Offer, referral_offer } from '../dialogs/shared/program-offers';
import { discontinued } from '../programs/shared/standing';
import { MemberStep } from '../signup_steps/shared/member-step';
import { step_context } from '../signup_steps/shared/step-context';
import { code_list_page } from './gift-codes';

interface Words {
  question: string;
  /**
   * Completes the sentence "ask us to add ... to your account", so it has to read as a plural,
   * such as "more gift codes".
   */
  codes: string;
  /** The action that earns stars. */
  earns?: StarAction;
  offer: Offer;
}

const save_money = 'Do your friends like to save money?';

/** The keys are parameters of the contact form, which tell the shop where the member asked. */
const words = {
  from_no_code_assigned: {
    question: save_money,
    codes: 'gift codes',
    earns: 'request_referral_codes',
    offer: { ...referral_offer, icon: 'star' },
  },
  from_referral_question: {
    question: 'More friends that want to save?',
    codes: 'more gift codes',
    earns: 'share_referral_codes',
    offer: referral_offer,
  },
  from_signup_referral_question: { question: save_money, codes: 'gift codes', offer: referral_offer },
} satisfies Record<string, Words>;

/** Explains the referral program, and asks the shop for codes to give to friends. */
@Component({
  selector: 'app-referral-questions',
  imports: [HowItWorks, MemberStep, OfferCard],
  template: `
    @let about = words();
    <member-step
      [title]="title()"
      [back]="back()"
      [context]="context"
      [next]="ask_us"
      next_label="Ask Us"
      [next_icon]="context.opened_from === 'signup' ? 'caret-right' : 'plus'"
      [next_stars]="about.earns ? common.stars_for(about.earns) : 0"
    >
      <div class="section form">
        <div class="stack">
          <h2 class="question">{{ about.question }}</h2>
          <p class="quiet">
            Simply <button class="link" type="button" (click)="ask_us()">ask us</button> to add {{ about.codes }} to
            your account that you can share with your friends.
          </p>
        </div>
        <how-it-works text="Answers to referral program questions" dialog="OPEN_MODEL:how_referrals_works" />
      </div>
      <offer-card [offer]="about.offer" />
    </member-step>
  `,
})
export class ReferralQuestionsPage implements OnInit {
  /**
   * Required, so it has no value until Angular has bound the inputs, and reading it in the
   * constructor would throw. The `words` computed may refer to it because it is evaluated later,
   * from the template.
   */
  readonly asked_from = input.required<keyof typeof words>();
  readonly title = input('');
  readonly back = input<string>();
  /** The list of codes from which the page was opened. */
  readonly list = input<string>();

  private readonly api = inject(ApiService);
  protected readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  protected readonly context = step_context();
  protected readonly words = computed<Words>(() => words[this.asked_from()]);

  constructor() {
    use_icons({ plus, star, 'users-three': usersThree });
    // This test can run in the constructor because it rests on the step context, not on an input.
    if (this.context.opened_from === 'menu') this.events.publish('Refresh:get_main_api_data');
  }

  /**
   * The two tests need `asked_from`, which is bound by now. For `from_signup_referral_question`
   * neither applies, so the page opens without a check or a back handler of its own.
   */
  ngOnInit(): void {
    if (this.asked_from() === 'from_no_code_assigned') void this.look_for_codes();
    if (this.asked_from() === 'from_referral_question')
      this.pages.on_back(() => this.pages.go(code_list_page(this.list())));
  }

  /**
   * An arrow function in a field keeps `this` when the template passes it to the step as a value.
   */
  protected readonly ask_us = async (): Promise<void> => {
    // The key in `words` becomes the name of a parameter: from the list of codes, the event
    // carries `{ type: 'question', from_referral_question: true }`. Renaming a key changes what
    // the contact form receives.
    this.events.publish('OPEN_CONTACT_US_STEPS', { type: 'question', [this.asked_from()]: true });
  };

  /** The shop may have given the member codes since the record was loaded. */
  private async look_for_codes(): Promise<void> {
    const reply = await this.api.ask('check_referral_code_assigned', {});
    // A refusal sends the member home. Other failures leave the page as it is, so the member can
    // still ask for codes.
    if (is_refusal(reply)) await this.pages.go_home();
    if (!reply.ok) return;
    // A missing coupon gives undefined, which differs from '1', so the program then counts as
    // discontinued too. The test comes before the one for assigned codes: even a member who has a
    // code goes home when the program is off.
    if (this.common.shop_info.referral_reward_coupon?.status !== '1') {
      this.ui.show_error(discontinued('referrals'));
      await this.pages.go_home();
    } else if (reply.is_code_assigned === '1') await this.pages.go('/not-shared-code');
  }
}
