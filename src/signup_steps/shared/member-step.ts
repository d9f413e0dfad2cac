import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { CommonService } from '../../core/common';
import { PageRows } from '../../core/pages/page-rows';
import { Pages } from '../../core/pages/pages';
import { Frame } from '../../core/views/frame';
import { Run } from '../../core/views/run.directive';
import { StepPage } from '../../frames/step-page';
import type { StepContext } from './step-context';

const frames = {
  signup: { title: 'Signup', back: 'Skip' },
  tour: { title: 'Complete Profile', back: 'Profile' },
  menu: { title: '', back: 'Profile' },
};

/**
 * The frame of a page that asks a member for something, in the sign-up, in the tour of the profile, or opened from the
 * menu. In the sign-up the back button skips the step, since the previous steps are done.
 */
@Component({
  selector: 'member-step',
  imports: [IonButton, Run, StepPage],
  template: `
    <step-page
      [title]="title() || frame().title"
      [back]="back() ?? frame().back"
      [back_to]="back_to()"
      [skips]="skips()"
      [look]="look()"
      [tabs]="tabs() || !in_signup()"
      [next]="next()"
      [next_label]="next_label()"
      [next_icon]="next_icon()"
      [next_stars]="next_stars()"
      [next_is_main]="next_is_main()"
      [ready]="ready()"
      [progress]="context().progress()"
      [refresh]="refresh()"
      [refresh_text]="refresh_text()"
    >
      <ng-content />
      @if (context().opened_from === 'tour' || skips_below()) {
        <ion-button expand="block" fill="clear" [run]="context().go_on">Skip For Now</ion-button>
      }
    </step-page>
  `,
  providers: [{ provide: Frame, useExisting: MemberStep }],
})
export class MemberStep implements Frame, OnInit {
  readonly context = input.required<StepContext>();
  /** The page's own title, if it has one. */
  readonly title = input('');
  readonly look = input('');
  /** The label of the back button, if it isn't "Skip" or "Profile". */
  readonly back = input<string>();
  /**
   * What "Skip" saves in the sign-up. The next step opens even if that fails, but not if the result is null: then the
   * member hasn't decided yet.
   */
  readonly skip = input<() => Promise<unknown>>();

  /** Shows the tabs in the sign-up, too. */
  readonly tabs = input(false);
  /** Shows "Skip For Now" below the page in the sign-up, too. */
  readonly skips_below = input(false);

  readonly next = input<() => Promise<unknown>>();
  readonly next_label = input('Next');
  readonly next_icon = input('caret-right');
  readonly next_stars = input(0);
  readonly next_is_main = input(true);
  readonly ready = input(true);
  readonly refresh = input<() => Promise<unknown>>();
  readonly refresh_text = input<string>();

  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly rows = inject(PageRows);
  protected readonly frame = computed(() => frames[this.context().opened_from]);
  protected readonly in_signup = computed(() => this.context().opened_from === 'signup');
  protected readonly skips = computed(() => this.in_signup() && !this.back());
  protected readonly back_to = computed(() => {
    if (this.skips()) return this.skip_step;
    // The phone's back button may lead elsewhere than "Profile".
    return this.context().opened_from === 'tour' && !this.back() ? this.open_profile : undefined;
  });

  ngOnInit(): void {
    // The phone's back button skips the step too, unless the page's row has a `back`.
    if (this.skips()) this.pages.on_back(this.rows.on_screen?.back ? undefined : this.skip_step);
  }

  private readonly open_profile = (): Promise<boolean> => this.pages.go('/profile');

  private readonly skip_step = async (): Promise<void> => {
    const { page_number } = this.common;
    const saved = await this.skip()?.();
    if (saved !== null && page_number === this.common.page_number) await this.context().go_on();
  };
}
