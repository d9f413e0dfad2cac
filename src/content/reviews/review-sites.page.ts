/*
 * Opens the review form: it loads the shop's settings, lists the outside sites and prepares the
 * shared draft. The settings go into the cache under the name that ReviewForm reads, so this step
 * feeds the texts, the sites and the order of the steps that follow. The next button appears once
 * the settings are there; it asks for confirmation if an outside review is required and then opens
 * step 2.
 */
import { Component, effect, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonThumbnail } from '@ionic/angular/ion-thumbnail';
import arrowSquareOut from '@phosphor-icons/core/regular/arrow-square-out.svg';

import { cached_record } from '../../core/cache/cached-record';
import { CommonService } from '../../core/common';
import { use_icons } from '../../core/look/icons';
import { begin_with_member } from '../../core/member/member-prefill';
import { openLink } from '../../core/pages/open-link';
import { Pages } from '../../core/pages/pages';
import { UiService } from '../../core/popups/ui';
import { HowItWorks } from '../../core/views/how-it-works';
import { RecordOf } from '../../core/views/record.directive';
import { StepPage } from '../../frames/step-page';
import { ReviewForm, settings_name } from './review-form';

/** The first step of a review lists outside sites on which to write one. */
@Component({
  selector: 'app-review-form-step1',
  imports: [HowItWorks, IonIcon, IonItem, IonLabel, IonList, IonThumbnail, RecordOf, StepPage],
  template: `
    <step-page
      title="Write Review"
      [back]="common.back_page_url ? 'Cancel' : ''"
      [next]="settings.value() ? go_on : undefined"
      [next_label]="form.words.title"
      [refresh]="() => settings.reload()"
    >
      <ng-container *record="let setting of settings">
        <div class="section form">
          <div class="stack">
            <h2 class="question">We love feedback!</h2>
            @if (setting.thirdPartyTestimonial) {
              <p class="quiet">{{ form.words.sites }}</p>
            }
          </div>
          <ion-list>
            @for (site of form.sites; track site.localprofile_id) {
              <ion-item [button]="true" [detail]="false" (click)="open(site.localprofile_url)">
                @if (site.image_url) {
                  <ion-thumbnail slot="start"><img [src]="site.image_url" alt="" /></ion-thumbnail>
                }
                <ion-label
                  ><h2>{{ site.name }}</h2></ion-label
                >
                <ion-icon name="arrow-square-out" aria-hidden="true" slot="end" />
              </ion-item>
            }
          </ion-list>
          <how-it-works text="Answers to our review offer questions" dialog="OPEN_MODEL:howReviewWork" />
        </div>
      </ng-container>
    </step-page>
  `,
})
export class ReviewFormStep1Page {
  /** The repair order of the visit that is reviewed, if any. */
  readonly ronumber = input<string>();

  protected readonly common = inject(CommonService);
  protected readonly form = inject(ReviewForm);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  /**
   * Keep settings_name as the cache name, or ReviewForm.settings stays null and the later steps
   * treat the form as one without an outside review.
   */
  protected readonly settings = cached_record(() => ({
    cache: settings_name,
    action: 'get_review_form_setting',
    send: null,
    read: (reply) => reply.review_form_setting,
    // The form can't be started without its settings, so a refusal leads to the list of reviews.
    refused: () => this.pages.go('/reviews'),
  }));

  constructor() {
    use_icons({ 'arrow-square-out': arrowSquareOut });
    // Runs again whenever the parameter changes. A visit without a repair order writes an empty
    // string, so a number from an earlier draft isn't sent with this review.
    effect(() => (this.form.draft.review_ronumber = this.ronumber() ?? ''));
    // The draft is handed over as a function, so it is looked up when it is needed.
    begin_with_member(() => this.form.draft);
    // For step 1, open_before leaves the form for the remembered page, or for home if there is
    // none.
    this.pages.on_back(() => this.form.open_before(1));
  }

  /**
   * Makes the imported function reachable from the template, which sees only members of the class.
   */
  protected readonly open = openLink;

  /**
   * The template passes this to the frame as a value, hence the arrow function.
   */
  protected readonly go_on = async (): Promise<void> => {
    const { two_step, words, draft } = this.form;
    // The confirmation is about a review already written on one of the sites. Cancelling keeps the
    // customer on this step.
    if (two_step && !(await this.ui.confirm(words.written, 'Yes, I Agree', 'Cancel'))) return;
    // Set on every way past this step, with or without the confirmation, and sent as term with the
    // review in step 5.
    draft.term = '1';
    await this.form.open_after(1);
  };
}
