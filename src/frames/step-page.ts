import { NgTemplateOutlet } from '@angular/common';
import { Component, ElementRef, inject, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import caretLeft from '@phosphor-icons/core/regular/caret-left.svg';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';

import { BackButton } from '../core/pages/back-button';
import { use_icons } from '../core/look/icons';
import { UiService } from '../core/popups/ui';
import { FocusFirst } from '../core/views/focus-first.directive';
import { Frame } from '../core/views/frame';
import { Run } from '../core/views/run.directive';
import { StarBadge } from '../core/views/star-badge';
import { AppPage } from './app-page';
import type { Subject } from './bars/subject-bar';

/**
 * The frame of a step: a back button, the title and a next button, with the progress of a tour below. The enter key
 * works like the next button. Without `next` the content has buttons of its own.
 */
@Component({
  selector: 'step-page',
  imports: [
    AppPage,
    FocusFirst,
    IonButton,
    IonButtons,
    IonIcon,
    IonProgressBar,
    IonTitle,
    IonToolbar,
    NgTemplateOutlet,
    Run,
    StarBadge,
  ],
  template: `
    <app-page [look]="look()" [about]="about()" [refresh]="refresh()" [refresh_text]="refresh_text()" [tabs]="tabs()">
      <ion-toolbar header [class]="progress() === undefined ? 'secondary' : 'title-bar of-step'">
        <!-- An empty element keeps the title of a step outside a tour in the middle. -->
        @if (back() || progress() === undefined) {
          <ion-buttons slot="start">
            @if (back(); as back) {
              <ion-button fill="clear" (click)="go_back()">
                @if (!skips()) {
                  <ion-icon [name]="back_icon()" aria-hidden="true" slot="start" />
                }
                {{ back }}
              </ion-button>
            }
          </ion-buttons>
        }
        <ion-title size="small" role="heading" aria-level="1">{{ title() }}</ion-title>
        <ion-buttons slot="end">
          @if (next(); as next) {
            <ion-button
              type="submit"
              [form]="form()?.nativeElement"
              [fill]="next_is_main() ? 'solid' : 'clear'"
              [disabled]="!ready()"
              [run]="next"
            >
              {{ next_label() }}<star-badge [stars]="next_stars()" />
              <!-- A solid button needs no arrow, and on a narrow phone it has no room for one. -->
              @if (!next_is_main() || next_icon() !== 'caret-right') {
                <ion-icon [name]="next_icon()" aria-hidden="true" slot="end" />
              }
            </ion-button>
          }
        </ion-buttons>
      </ion-toolbar>
      @let done = progress();
      @if (done !== undefined && done !== null) {
        <div class="tour-card">
          <ion-progress-bar [value]="done / 100" [attr.aria-label]="done + ' per cent done'" />
        </div>
      }
      @if (next()) {
        <form #step focus-first><ng-container [ngTemplateOutlet]="content" /></form>
      } @else {
        <ng-container [ngTemplateOutlet]="content" />
      }
    </app-page>
    <ng-template #content><ng-content /></ng-template>
  `,
  providers: [{ provide: Frame, useExisting: StepPage }],
})
export class StepPage implements Frame {
  readonly title = input.required<string>();
  /** The label of the back button, which does the same as the phone's back button. Without a label there is none. */
  readonly back = input('Back');
  readonly back_icon = input('caret-left');
  /** What the back button does if it differs from the phone's. */
  readonly back_to = input<() => unknown>();
  /** The button in place of "Back" skips the step. */
  readonly skips = input(false);
  /** Style classes of the content, such as "on-cover". */
  readonly look = input('');
  readonly about = input<Subject>();
  readonly tabs = input(true);

  /** Saves the step, or opens the next one. */
  readonly next = input<() => Promise<unknown>>();
  readonly next_label = input('Next');
  readonly next_icon = input('caret-right');
  /** The stars that the next button earns the member. */
  readonly next_stars = input(0);
  /** Off where the content has a solid button of its own: a screen has one main button. */
  readonly next_is_main = input(true);
  /** Whether the next button can be tapped. */
  readonly ready = input(true);

  /** The progress of a tour in per cent; null when it is unknown, undefined outside a tour. */
  readonly progress = input<number | null>();
  readonly refresh = input<() => Promise<unknown>>();
  readonly refresh_text = input<string>();

  /** The next button gets the element: with an id it warns if it renders while the form isn't in the document. */
  protected readonly form = viewChild<ElementRef<HTMLFormElement>>('step');
  private readonly back_button = inject(BackButton);
  private readonly ui = inject(UiService);

  constructor() {
    use_icons({ 'caret-left': caretLeft, 'caret-right': caretRight });
  }

  protected go_back(): unknown {
    // A second tap, before the loading overlay covers the button.
    if (this.ui.is_loading) return undefined;
    const back_to = this.back_to();
    return back_to ? back_to() : this.back_button.go_back();
  }
}
