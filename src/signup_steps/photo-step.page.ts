/*
 * Lets the member add a photo within the frame that the steps share. `MemberStep` learns through
 * `ready` whether `common.profile_img` is set, and its button and a newly added photo both move on
 * through the same `context.go_on`.
 */
import { Component, inject } from '@angular/core';

import { CommonService } from '../core/common';
import { OwnerPhoto } from '../core/member/owner-photo';
import { use_styles } from '../core/look/styles';
import { PhotoPlate } from '../core/views/photo-plate';
import cars from '../theme/cars.css';
import { MemberStep } from './shared/member-step';
import { step_context } from './shared/step-context';

/** The tour's last step: the member's photo. */
@Component({
  selector: 'app-save-profile-image-tour-step',
  imports: [MemberStep, PhotoPlate],
  template: `
    <member-step next_label="Continue" [context]="context" [next]="context.go_on" [ready]="!!common.profile_img">
      <div class="section">
        <h2 class="question">Add A Photo To Your Profile</h2>
        <p class="small quiet">This is a great place for a selfie!</p>
        <photo-plate outline="selfie" [photo]="common.profile_img" (tapped)="choose()" />
      </div>
    </member-step>
  `,
})
export class PhotoStepPage {
  protected readonly common = inject(CommonService);
  private readonly photo = inject(OwnerPhoto);
  protected readonly context = step_context();

  constructor() {
    use_styles(cars);
  }

  protected async choose(): Promise<void> {
    // A successful choice moves on at once, without a tap on Continue. Otherwise the member stays
    // on the step and can tap the plate again.
    if (await this.photo.add()) await this.context.go_on();
  }
}
