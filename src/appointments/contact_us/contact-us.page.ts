/*
 * Runs the wizard for questions and quotes: the route gives a step, the template picks the view
 * for it, and the entries go into the draft held by `CommonService`, which carries them from page
 * to page. `request_wizard` combines the step with the table of `contact_steps` and calls back
 * here to open a step, leave or send. `ngOnInit` settles the subject before anything depends on
 * it. `send` compares the draft before and after the request, to decide whether it may be cleared.
 */
import { Component, inject, input, OnInit } from '@angular/core';

import { CommonService } from '../../core/common';
import { delivery } from '../../core/server/delivery';
import type { ContactUsState } from '../../core/drafts';
import { EventsService } from '../../core/events';
import { begin_with_member } from '../../core/member/member-prefill';
import { Pages } from '../../core/pages/pages';
import { RewardPopups } from '../../core/member/reward-popups';
import { UiService } from '../../core/popups/ui';
import { ContactMethod } from '../steps/contact-method';
import { NameStep } from '../steps/name-step';
import { RequestStep } from '../steps/request-step';
import { request_wizard } from '../steps/request-wizard';
import { TagChooser } from '../steps/tag-chooser';
import { VehicleStep } from '../steps/vehicle-step';
import { vehicle_step_by, vehicle_option_of } from '../steps/vehicle-steps';
import { ContactReview } from './contact-review';
import { contact_steps, ContactStep, has_begun } from './contact-steps';
import { QuestionStep } from './question-step';
import { sent_contact } from './sent-contact';

const vehicle_words = {
  question: "What's your vehicle for this quote?",
  head: 'SELECT VEHICLE',
  or: 'OR SELECT OTHER VEHICLE',
};

/** Sends the shop a question or a request for a quote, from guests and members. Each step is a page of its own. */
@Component({
  selector: 'app-contact-us',
  imports: [ContactReview, ContactMethod, NameStep, QuestionStep, RequestStep, TagChooser, VehicleStep],
  template: `
    @let name = step();
    <request-step [wizard]="wizard">
      @switch (name) {
        @case ('step1') {
          <name-step [person]="draft" />
        }
        @case ('step3') {
          @if (draft.contact_subject === 'question') {
            <question-step [draft]="draft" />
          } @else {
            <tag-chooser
              kind="services"
              [(chosen)]="draft.final_selected_service_tag"
              [(notes)]="draft.optional_service_notes"
            />
          }
        }
        @case ('step4') {
          <contact-method [contact]="draft" />
        }
        @case ('step5') {
          <contact-review [draft]="draft" (edit)="wizard.edit($event)" />
        }
        @default {
          <vehicle-step
            [option]="vehicle_option_of(name)"
            [vehicle]="draft"
            [words]="vehicle_words"
            (other_option)="open(vehicle_step_by[$event])"
          />
        }
      }
    </request-step>
  `,
})
export class ContactUsPage implements OnInit {
  /**
   * Fixed for each address by the list of pages.
   */
  readonly step = input.required<ContactStep>();
  readonly contact_subject = input<string>();

  private readonly events = inject(EventsService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly rewards = inject(RewardPopups);
  private readonly ui = inject(UiService);

  private readonly delivery = delivery(() => ({ action: 'save_contact_us_form' }));
  /**
   * A template reaches only members of its class, so the imported constants and functions are
   * repeated as fields.
   */
  protected readonly vehicle_words = vehicle_words;
  protected readonly vehicle_step_by = vehicle_step_by;
  protected readonly vehicle_option_of = vehicle_option_of;

  /** After the send the next request gets a new draft; this page keeps the sent one. */
  protected readonly draft = this.common.contact_us_data;

  /**
   * Passed as a function because `step` is a required input, which throws if read before it is
   * set, and because the draft goes on changing. `review` names the step that sends the request
   * and to which an edit returns.
   */
  protected readonly wizard = request_wizard<ContactStep, ContactUsState>(() => ({
    title: this.draft.contact_subject === 'question' ? 'Ask A Question' : 'Quote Request',
    draft: this.draft,
    steps: contact_steps(this.draft, this.common),
    step: this.step(),
    review: 'step5',
    open: (step) => this.open(step),
    leave: () => this.pages.leave_wizard(),
    send: () => this.send(),
  }));

  constructor() {
    begin_with_member(() => this.draft);
    // The same method as the page's own back button, so during an edit going back cancels the edit
    // instead of opening the previous step.
    this.pages.on_back(() => this.wizard.go_back());
  }

  ngOnInit(): void {
    // A given subject replaces the one in the draft, and any value but "question" means a quote.
    // Without one, step1 fills in "question" if the draft has no subject yet; the other steps
    // leave it empty, which later code takes as a quote. This comes before the check of the review
    // below, because `has_begun` reads the subject.
    const subject = this.contact_subject();
    if (subject) this.draft.contact_subject = subject === 'question' ? 'question' : 'quote';
    else if (this.step() === 'step1') this.draft.contact_subject ||= 'question';
    // Limited to step1, so that moving through the later steps doesn't repeat the refresh.
    if (this.step() === 'step1' && !this.common.just_started) this.events.publish('Refresh:get_main_api_data');
    // The browser's back button can return to the review: from an edit, which cancels the edit, or after the request was
    // sent, when there is nothing to review.
    if (this.step() === 'step5' && !this.wizard.cancel_edit() && !has_begun(this.draft)) this.start();
  }

  private start(): void {
    // An empty subject becomes "quote", as it does in `sent_contact`.
    this.events.publish('OPEN_CONTACT_US_STEPS', { type: this.draft.contact_subject || 'quote' });
  }

  protected open(step: ContactStep): Promise<boolean> {
    // "step2a" opens "/contact-us-step2a", so each `ContactStep` needs a page with the matching
    // path.
    return this.pages.go(`/contact-us-${step}`);
  }

  /**
   * Sends the draft, shows the result and moves the customer on. After a failed request it stops
   * at once and leaves the draft as it is, so that it can be sent again.
   */
  private async send(): Promise<void> {
    const { common, draft, events } = this;
    // Built before the wait, as the measure for the comparison after it. Comparing the fields to
    // send, not the whole draft, ignores changes that don't reach the shop, such as service notes
    // kept in the draft of a question.
    const request = sent_contact(draft);
    const reply = await this.delivery.send({ contact_us_data: request }, { overlay: true });
    if (!reply.ok) return;
    // While the request was pending, the customer may have changed it or begun another one.
    const is_unchanged = JSON.stringify(sent_contact(draft)) === JSON.stringify(request);
    // The first check notices another draft, the second a change to this one. If "Are you open?"
    // became "Are you open on Sunday?" during the request, `is_done` is false: the new text is
    // kept and the customer stays on the page.
    const is_done = common.contact_us_data === draft && is_unchanged;
    if (is_done) events.publish('clear_contact_us_data');
    // The app shows earned stars only after a request for gift codes.
    if (!draft.asks_for_codes) this.ui.show_success(reply.message);
    else if (!(await this.rewards.open_reward_earn_success_popup(reply))) return;
    // The customer may have gone elsewhere while the request or the popup was open, and must not
    // be pulled back from there.
    if (!is_done || !common.current_page_url.startsWith('/contact-us-step')) return;
    // `draft` is still the one that was sent, so after a question `start` asks for the steps of a
    // question again.
    if (draft.asks_for_codes === 'from_signup_referral_question') await this.pages.leave_wizard();
    else this.start();
  }
}
