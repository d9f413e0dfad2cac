/*
 * Takes a member through joining one program. `check` asks the server how the member stands, then
 * either navigates away or fills `member`, which the offer waits for. `begin` sets `is_joining`,
 * and the agreement replaces the offer on the same page. `join` sends the request for a free
 * program or leaves the others to `pay`. Both end in `celebrate` on success, and can come back to
 * `check` when the server's answer no longer fits what the page shows.
 */
import { Component, computed, effect, inject, input, linkedSignal, OnInit, signal, untracked } from '@angular/core';

import { ApiReply, ApiService, is_refusal } from '../core/server/api';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { Pages } from '../core/pages/pages';
import type { GoodNews } from '../core/popups/good-news';
import { Programs } from '../core/member/programs';
import { RewardPopups } from '../core/member/reward-popups';
import { SessionService } from '../core/member/session';
import { use_styles } from '../core/look/styles';
import { UiService } from '../core/popups/ui';
import { RecordOf } from '../core/views/record.directive';
import { AppPage } from '../frames/app-page';
import { MemberStep } from '../signup_steps/shared/member-step';
import { RecordSearch } from '../signup_steps/shared/record-search';
import { step_context } from '../signup_steps/shared/step-context';
import money from '../theme/money.css';
import { ProgramAgreement } from './agreement';
import { enrolments, Joined, ProgramToJoin, standing_at, Destination } from './enrolments';
import { free_joining } from './free-joining';
import { MembershipForm } from './membership/membership-form';
import { MembershipPayment } from './membership/membership-payment';
import { ProgramOffer } from './program-offer';
import { ProgramPage } from './program-page';
import { has_joined, MemberFacts, standing_request } from './shared/standing';

const needs_record =
  'You must connect to a customer record on file before you can enroll in our rebate program and start unlocking rebates.';

/** A member joins a loyalty program: first the offer, then the agreement. */
@Component({
  selector: 'app-enroll',
  imports: [AppPage, MembershipForm, MemberStep, ProgramAgreement, ProgramOffer, ProgramPage, RecordOf],
  template: `
    @if (is_joining()) {
      <app-page
        title="Enroll"
        look="on-cover"
        [about]="offer"
        [tabs]="context.opened_from !== 'signup'"
        [refresh]="check"
      >
        <ng-container *record="let _ of member">
          @if (program() === 'membership') {
            <membership-form [earns]="stars()" [(agreed)]="agreed" [join]="join" />
          } @else {
            <program-agreement [program]="program()" [earns]="stars()" [(agreed)]="agreed" [join]="join" />
          }
        </ng-container>
      </app-page>
    } @else if (context.opened_from === 'menu') {
      <program-page [program]="program()" [refresh]="check">
        <program-offer *record="let _ of member" [program]="program()" [stars]="stars()" (chosen)="begin()" />
      </program-page>
    } @else {
      <member-step [context]="context" [skips_below]="true" [refresh]="check">
        <program-offer *record="let _ of member" [program]="program()" [stars]="stars()" (chosen)="begin()" />
      </member-step>
    }
  `,
  providers: [MembershipPayment],
})
export class EnrollPage implements OnInit {
  readonly program = input.required<ProgramToJoin>();
  /** "enroll_action" opens the agreement at once. */
  readonly step_type = input('');

  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  /**
   * Provided by this component, so the page and what it draws share one instance, which ends with
   * the page.
   */
  private readonly payment = inject(MembershipPayment);
  private readonly programs = inject(Programs);
  private readonly record_search = inject(RecordSearch);
  private readonly reward_popups = inject(RewardPopups);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);

  /**
   * Gets the input itself and not its value, because a required input can't be read yet while the
   * fields are set up.
   */
  private readonly joining = free_joining(this.program);
  protected readonly context = step_context();
  protected readonly about = computed(() => enrolments[this.program()]);
  /**
   * The name of the program becomes part of the key, as in `enroll_in_rebate_program`. Stars for
   * joining the rewards have a source of their own.
   */
  protected readonly stars = computed(() => {
    const program = this.program();
    return program === 'rewards'
      ? this.programs.enrollment_stars()
      : this.common.stars_for(`enroll_in_${program}_program`);
  });

  /** Empty until the server has said that the member may join. The page shows no offer before. */
  protected readonly member = { value: signal<MemberFacts | null>(null), loading: signal(true) };
  /**
   * Starts from `step_type`, and starts again from it if that input changes. In between, `begin`
   * and `offer.open` switch it.
   */
  protected readonly is_joining = linkedSignal(() => this.step_type() === 'enroll_action');
  protected readonly agreed = signal(false);
  protected readonly offer = { name: '', open: () => this.is_joining.set(false) };

  constructor() {
    use_styles(money);
    // Going back from the agreement shows the offer again, and keeps the entries. In the sign-up, `<member-step>` sets
    // where the offer's back button leads.
    effect(() => {
      if (this.is_joining()) {
        this.pages.on_back(this.offer.open);
        // Without `untracked`, signals that `prepare` reads would become dependencies of this
        // effect, and a change in them would run it again.
        untracked(() => this.joining.prepare());
      } else if (this.context.opened_from !== 'signup') this.pages.on_back();
    });
  }

  ngOnInit(): void {
    // The price may have changed since the app was started.
    if (!this.common.just_started) this.events.publish('Refresh:get_main_api_data');
    // The first check reads `program`, which is set by now but wasn't in the constructor.
    void this.check();
  }

  /**
   * An arrow function, like `join`, because the template hands it over uncalled and it still needs
   * `this`.
   */
  protected readonly check = async (): Promise<void> => {
    const { api, common, member, context } = this;
    const { joined, notices, closed, welcome } = this.about();
    // The steps for free programs show no notices.
    const shows_notices = context.opened_from === 'menu' || !welcome;
    // `value` keeps the last answer during a repeated check; only `loading` changes.
    member.loading.set(true);
    const { action, send } = standing_request(this.program(), common);
    const options = shows_notices ? {} : ({ purpose: 'background', outlives_page: false } as const);
    const reply: ApiReply<MemberFacts> = await api.ask(action, send, options);
    // Nothing more happens after "left": no notice, no navigation, and `loading` stays true.
    if (reply.status === 'left') return;

    // Only a good reply has facts to judge. A failed one counts as "may_join", which has no
    // notice, so after that only a refusal can still close the page.
    const standing = reply.ok ? standing_at(context.opened_from, this.program(), reply, common.shop_info) : 'may_join';
    const notice = notices[standing];
    if (has_joined(standing)) await this.navigate(joined[context.opened_from]);
    else if (notice || (shows_notices && is_refusal(reply))) {
      if (notice) this.ui.show_error(notice);
      await this.navigate(closed[context.opened_from]);
    } else {
      // After a failed request from the menu, `value` stays as it was, so a first check leaves it
      // empty. For a free program in the sign-up or the tour even a failed reply is set, so that
      // the offer appears and the member isn't held up.
      if (reply.ok || !shows_notices) member.value.set(reply);
      member.loading.set(false);
    }
  };

  protected async begin(): Promise<void> {
    // Only the rebate needs a customer record. The other programs go straight to the agreement.
    if (this.program() !== 'rebate' || this.common.customer_id) {
      this.is_joining.set(true);
      return;
    }
    const search = await this.record_search.choose(needs_record);
    // Without a choice the offer simply stays.
    if (search) await this.search_record(search);
  }

  protected readonly join = async (): Promise<void> => {
    const { context } = this;
    const { welcome } = this.about();
    if (!welcome) {
      await this.pay();
      return;
    }
    const { subscriber_id, customer_id } = this.common;
    const enroll_data = this.api.addDeviceIdOsType({ subscriber_id, customer_id });
    // The stars that the page has promised, noted before the request because its reply may not
    // name them.
    const expected = { added_star: String(this.stars()) };
    const reply = await this.joining.send({ enroll_data }, { overlay: true });
    // The order matters: fields of the reply replace the expected ones. If it arrived without
    // `added_star` and the page promised 5 stars, "5" is passed on. If it didn't arrive, nothing
    // is added.
    const joined: Joined = { ...(reply.arrived && expected), ...reply };
    // Success comes first because it counts even when `here` is false. Other replies matter only
    // if they are refusals and `here` is set; the rest leave the agreement open. A refusal moves
    // the sign-up and the tour to their next step, while the menu leads to the record search or to
    // a new check.
    if (reply.ok) await this.celebrate(joined, reply.here, welcome(joined, context.opened_from));
    else if (!reply.here || !is_refusal(reply)) return;
    else if (context.opened_from !== 'menu') await context.go_on();
    else if (reply.status === 'customer_not_connected') await this.search_record();
    // The server may have refused because they have joined already.
    else await this.check();
  };

  private async pay(): Promise<void> {
    // The `!` relies on the template: the form that calls `join` is drawn under `*record` for this
    // same `member`.
    const paid = await this.payment.pay(this.member.value()!, this.joining);
    if (paid?.ok) await this.celebrate(paid, paid.here);
    else if (paid?.status === 'changed' && paid.here) await this.check();
  }

  /**
   * Without `news` the popup for the membership opens, which is how `pay` calls this.
   */
  private async celebrate(joined_with: Joined, here = true, news?: GoodNews): Promise<void> {
    const { page_number } = this.common;
    const stars = joined_with.is_reward_star_earned_case ? stars_notice(joined_with) : '';
    // Here the member gets a short message that names the program, instead of a popup and a change
    // of page. The member's data is fetched again, so the app learns of the enrolment.
    if (!here) {
      this.ui.show_success(`${this.about().title}: ${news?.text ?? "You're now enrolled."} ${stars}`);
      await this.session.get_logged_in_user_data();
      return;
    }
    if (stars) this.ui.show_success(stars);
    const answer = await (news ? this.reward_popups.open_popup(news) : this.reward_popups.open_membership_enrolled());
    // The popup may stay open for long. If the page number has changed meanwhile, navigating from
    // here would take the member away from where they are now.
    if (page_number !== this.common.page_number) return;
    const { balance, joined } = this.about();
    // For the rewards, opened from the menu, "do_next_action" or no answer leads to
    // `/reward-list`, and other answers to `/reward-details`. The membership has no page for a
    // balance, so its answer makes no difference.
    const wants_balance = answer && answer.type !== 'do_next_action';
    if (wants_balance && balance) await this.pages.go(balance);
    else await this.navigate(this.context.opened_from === 'menu' ? joined.menu : 'next_step');
  }

  private search_record(search = ''): Promise<void> {
    const { opened_from } = this.context;
    // Spreading false adds nothing, so `back` is set only for the menu.
    return this.record_search.open({ search, opened_from, ...(opened_from === 'menu' && { back: 'enroll_rebate' }) });
  }

  private navigate(destination: Destination): Promise<unknown> {
    return destination === 'next_step' ? this.context.go_on() : this.pages.go(destination);
  }
}

/**
 * The second sentence is added only if the new stars also completed a reward.
 */
function stars_notice({ earned_star_count: count = '', is_reward_coupon_earned_case }: Joined): string {
  const reward = `By earning these ${count} stars your star reward balance hit the target and you earned a reward too.`;
  return `Ok, ${count} stars were also added to your rewards balance.${is_reward_coupon_earned_case ? reward : ''}`;
}
