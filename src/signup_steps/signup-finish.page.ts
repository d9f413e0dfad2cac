/*
 * Shows a letter from the shop and, once the record of the profile tour is there, a button into
 * that tour. The page has two exits that don't share a path: the frame's next button runs `go_on`
 * of the step context, which leads from `/signup-finish` to `/profile`, while the tour button runs
 * `go_on` of the tour itself. The shop's details and the member's name are read from
 * `CommonService` in the template, and the tour's record arrives through the reload that the
 * constructor starts.
 */
import { Component, computed, inject } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';

import { CommonService, to_count } from '../core/common';
import { use_styles } from '../core/look/styles';
import { welcome } from '../core/text/text';
import { Run } from '../core/views/run.directive';
import shop from '../theme/shop.css';
import { MemberStep } from './shared/member-step';
import { profile_tour } from './shared/profile-tour';
import { step_context } from './shared/step-context';

/** The last step of the sign-up: a letter from the shop, and an invitation to the tour of the profile. */
@Component({
  selector: 'app-signup-finish',
  imports: [IonAvatar, IonButton, IonIcon, IonProgressBar, MemberStep, Run],
  template: `
    <member-step back="" next_label="Go To Profile" [next_is_main]="false" [context]="context" [next]="context.go_on">
      @let shop = common.shop_info;
      <div class="section top-module-class letter">
        <h2 class="question">{{ welcome(common.first_name) }}</h2>
        <p>
          Thanks for creating a new account. I hope our online garage adds enjoyment to your vehicle ownership
          experience.
        </p>
        <div class="signed">
          <div>
            <p>Sincerely,</p>
            @if (shop.primary_staff_first_last_name; as name) {
              <p class="signature" aria-hidden="true">{{ name }}</p>
              <p class="small strong">{{ name }}</p>
            }
            <p class="small strong">{{ shop.primary_staff_title }}</p>
          </div>
          @if (shop.primary_staff_image_path; as portrait) {
            <ion-avatar class="portrait"><img [src]="portrait" alt="" /></ion-avatar>
          }
        </div>
        <p>P.S. To get the most from our online garage may I suggest taking a moment to complete your profile.</p>
      </div>
      @if (tour.record()) {
        <div class="section">
          <ion-button expand="block" class="tour-button" [run]="tour.go_on">
            <span>
              <ion-progress-bar [value]="done() / 100" [attr.aria-label]="done() + ' per cent done'" />
              Complete your profile for the best experience.
              <ion-icon name="caret-right" aria-hidden="true" />
            </span>
          </ion-button>
        </div>
      }
    </member-step>
  `,
})
export class SignupFinishPage {
  protected readonly common = inject(CommonService);
  /**
   * A template can reach only members of its class, so the imported function needs a field.
   */
  protected readonly welcome = welcome;
  /**
   * Has to run while the page is constructed, because `step_context` calls `inject` and reads the
   * current address at that moment.
   */
  protected readonly context = step_context();
  protected readonly tour = profile_tour();
  /**
   * Counts as a percentage, from 0 to 100. The progress bar takes a fraction, so the template
   * divides: 40 becomes 0.4, and the label reads "40 per cent done".
   */
  protected readonly done = computed(() => to_count(this.tour.record()?.process_bar_percent));

  constructor() {
    use_styles(shop);
    // `step_context` reloads the tour just for pages inside it, so this page has to ask for
    // itself. Nothing waits for the answer: the letter shows at once and the tour button follows
    // when `record()` has a value.
    void this.tour.reload();
  }
}
