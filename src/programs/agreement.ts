/*
 * Shows what a program costs and lets the member join once they have agreed to its terms. The
 * chosen program picks an entry of `enrolments`, whose settings are read from the shop's data;
 * price, title, remark and picture are all computed from these and follow when the program
 * changes. The parent owns the agreement and supplies the function that joins, while this
 * component only decides when the button can be tapped: the toggle must be on and `ready` true.
 */
import { Component, computed, inject, input, model } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToggle } from '@ionic/angular/ion-toggle';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import info from '@phosphor-icons/core/regular/info.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import type { ProgramModuleData } from '../core/server/records';
import { stars } from '../core/text/text';
import { Run } from '../core/views/run.directive';
import { enrolments, ProgramToJoin } from './enrolments';
import { ProgramDialogs } from './shared/program-dialogs';

/**
 * Spread over the shop's own settings, so these two fields win and the rest stay.
 */
const free: Partial<ProgramModuleData> = { annual_fee: '0.00', membership_annual_fee_title: 'FREE enrollment' };

/** The price of a program, the element's content, the member's agreement, and the button that joins. */
@Component({
  selector: 'program-agreement',
  imports: [IonButton, IonIcon, IonToggle, Run],
  template: `
    <div class="slip">
      <div class="with-picture">
        <p class="figure long">{{ price() }}</p>
        @if (picture(); as picture) {
          <img [src]="picture" alt="" />
        }
      </div>
      <h2 class="card-title">{{ title() }}</h2>
      <p class="quiet">{{ remark() }}</p>
      @if (earns(); as earned) {
        <ion-button fill="clear" class="flush" (click)="dialogs.open('rewards', 'terms')">
          <ion-icon name="info" aria-hidden="true" slot="start" />This will earn you {{ stars(earned) }}
        </ion-button>
      }
    </div>
    <ng-content />
    <div class="slip form">
      <div class="with-picture">
        <p>
          I agree to the
          <button class="link" type="button" (click)="dialogs.open(program(), 'terms')">{{ about().terms }}</button>
        </p>
        <ion-toggle
          [attr.aria-label]="'I agree to the ' + about().terms"
          [checked]="agreed()"
          (ionChange)="agreed.set($event.detail.checked)"
        />
      </div>
      <ion-button expand="block" [disabled]="!agreed() || !ready()" [run]="join()">
        <ion-icon name="check-circle" aria-hidden="true" slot="start" />{{ label() }}
      </ion-button>
    </div>
  `,
  host: { class: 'strip' },
})
export class ProgramAgreement {
  readonly program = input.required<ProgramToJoin>();
  /** The stars that joining earns. */
  readonly earns = input.required<number>();
  /**
   * Two-way: the toggle writes the member's choice back to the parent, which must bind a starting
   * value.
   */
  readonly agreed = model.required<boolean>();
  /**
   * The template's `join()` only reads this input and hands the function to `run`; it doesn't
   * start joining.
   */
  readonly join = input.required<() => Promise<unknown>>();
  readonly label = input('Click Here To Enroll');
  /** Whether the fields in the element's content are filled in. */
  readonly ready = input(true);

  protected readonly dialogs = inject(ProgramDialogs);
  private readonly common = inject(CommonService);
  protected readonly stars = stars;

  protected readonly about = computed(() => enrolments[this.program()]);
  /**
   * Without `welcome` the second spread adds nothing, and the shop's fee stands.
   */
  private readonly settings = computed(() => ({
    ...this.about().settings(this.common.shop_info),
    ...(this.about().welcome && free),
  }));
  protected readonly picture = computed(() => this.settings().module_image);
  /**
   * A missing or empty fee shows nothing rather than a lone "$". The text "0.00" isn't empty, so
   * it gives "$0.00".
   */
  protected readonly price = computed(() => {
    const { annual_fee } = this.settings();
    return annual_fee && `$${annual_fee}`;
  });
  /**
   * `||` also replaces an empty title from the shop, which `??` would keep.
   */
  protected readonly title = computed(() => this.settings().membership_title || this.about().title);
  protected readonly remark = computed(() => this.settings().membership_annual_fee_title);

  constructor() {
    // The keys must match the `name` of each icon in the template.
    use_icons({ 'check-circle': checkCircle, info });
  }
}
