/*
 * Draws the closing section of a balance page: an enrolment date that arrives as finished text, a
 * picture from the shop's settings, and the program's links. The `program` input picks both the
 * settings and the links, while the date is shown just as it was handed in.
 */
import { Component, computed, inject, input } from '@angular/core';

import { CommonService } from '../../core/common';
import { use_styles } from '../../core/look/styles';
import money from '../../theme/money.css';
import { enrolments, ProgramToJoin } from '../enrolments';
import { ProgramLinks } from '../program-links';

/** The day on which the member joined a program, and links to the dialogs about it. */
@Component({
  selector: 'enrolled-card',
  imports: [ProgramLinks],
  template: `
    <div class="with-picture">
      <div>
        <h2 class="strong">Enrolled</h2>
        <p>{{ since() }}</p>
        <p class="small quiet">($0.00) FREE Enrollment</p>
      </div>
      @if (picture(); as src) {
        <img [src]="src" alt="" />
      }
    </div>
    <program-links [program]="program()" />
  `,
  host: { class: 'section' },
})
export class EnrolledCard {
  readonly program = input.required<ProgramToJoin>();
  readonly since = input.required<string>();

  private readonly common = inject(CommonService);
  /**
   * A shop may have no settings for the program, or no picture in them; the template then leaves
   * the image out.
   */
  protected readonly picture = computed(() => enrolments[this.program()].settings(this.common.shop_info)?.module_image);

  constructor() {
    use_styles(money);
  }
}
