/*
 * Turns a computed list of topic, label and optional icon into buttons. A click passes the program
 * and the topic to `ProgramDialogs`, which publishes the event for that program. The topic is also
 * the key by which the loop tracks a button, so it has to be unique within a list.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import fileText from '@phosphor-icons/core/regular/file-text.svg';
import question from '@phosphor-icons/core/regular/question.svg';

import { use_icons } from '../core/look/icons';
import type { ProgramToJoin } from './enrolments';
import { ProgramDialogs } from './shared/program-dialogs';

/** Buttons that open the dialogs about a program. */
@Component({
  selector: 'program-links',
  imports: [IonButton, IonIcon],
  template: `
    @for (link of links(); track link[0]) {
      <ion-button fill="clear" (click)="dialogs.open(program(), link[0])">
        @if (link[2]; as icon) {
          <ion-icon [name]="icon" aria-hidden="true" />
        }
        {{ link[1] }}
      </ion-button>
    }
  `,
  host: { class: 'links' },
})
export class ProgramLinks {
  readonly program = input.required<ProgramToJoin>();
  /** Whether the membership includes coupons. */
  readonly with_coupons = input(false);

  protected readonly dialogs = inject(ProgramDialogs);
  /**
   * `as const` keeps the topics as literals, which `dialogs.open` requires. The membership's
   * entries have no third element, so their buttons get no icon. Only that branch reads
   * `with_coupons`: when false, the empty array adds nothing and 'terms' follows 'perks' directly.
   */
  protected readonly links = computed(() =>
    this.program() !== 'membership'
      ? ([
          ['terms', 'Terms', 'file-text'],
          ['how_it_works', 'How does this work?', 'question'],
        ] as const)
      : ([
          ['perks', 'Perks'],
          ...(this.with_coupons() ? [['coupons', 'Coupons'] as const] : []),
          ['terms', 'Terms'],
          ['how_it_works', 'Questions'],
        ] as const),
  );

  constructor() {
    // The keys have to match the icon names in `links`.
    use_icons({ 'file-text': fileText, question });
  }
}
