/*
 * Takes a promo code, has it activated and acts on the outcome: clear the field for another try,
 * leave, or go on. Opened from the menu, the page installs its own back handler and passes
 * 'Cancel' to the activation; otherwise it passes 'Skip'.
 */
import { Component, inject, input, OnInit, signal } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';

import { Pages } from '../core/pages/pages';
import { Field } from '../core/views/field.directive';
import { MemberStep } from '../signup_steps/shared/member-step';
import { step_context } from '../signup_steps/shared/step-context';
import { PromoCodes } from './shared/promo-codes';

/** The member enters a promo code. */
@Component({
  selector: 'app-activate-code',
  imports: [Field, IonInput, MemberStep],
  template: `
    <member-step
      [title]="title()"
      [back]="back()"
      [context]="context"
      [next]="activate"
      next_label="Activate Code"
      [ready]="!!code()"
    >
      <div class="section form">
        <div class="stack">
          <h2 class="question">Do you have a promo code to activate?</h2>
          <p class="quiet">Keep an eye out for our exclusive promotions.</p>
        </div>
        <ion-input field="promo_code" aria-label="Promo Code" placeholder="Promo Code" [(text)]="code" />
      </div>
    </member-step>
  `,
})
export class PromoCodePage implements OnInit {
  readonly title = input('');
  /**
   * Stays undefined on the signup route, which passes no inputs.
   */
  readonly back = input<string>();
  /** The tab of the coupons from which the page was opened. */
  readonly prev_page_type = input('');

  private readonly codes = inject(PromoCodes);
  private readonly pages = inject(Pages);

  protected readonly context = step_context({ menu: '/unused-coupons' });
  protected readonly code = signal('');

  ngOnInit(): void {
    this.codes.prepare();
    if (this.context.opened_from === 'menu') this.pages.on_back(() => this.leave());
  }

  protected readonly activate = async (): Promise<void> => {
    const outcome = await this.codes.activate(this.code(), this.context.opened_from === 'menu' ? 'Cancel' : 'Skip');
    // A falsy outcome matches no branch, so the member stays with the code still in the field. A
    // truthy outcome other than the two named ones goes on.
    if (outcome === 'try_another') this.code.set('');
    else if (outcome === 'leave') await this.leave();
    else if (outcome) await this.context.go_on();
  };

  /**
   * Only a page opened from the menu with 'used' as its previous tab returns to the used coupons.
   * Any other tab, including the empty default, goes through `context.go_on`.
   */
  private leave(): Promise<unknown> {
    const from_used = this.context.opened_from === 'menu' && this.prev_page_type() === 'used';
    return from_used ? this.pages.go('/used-coupons') : this.context.go_on();
  }
}
