import { Component, computed, inject, input, model } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

import { CommonService } from '../core/common';
import type { ProgramModuleData, ShopInfo } from '../core/server/records';
import { AppSheet } from '../core/views/app-sheet';
import { Frame } from '../core/views/frame';
import { reward_steps, Step } from './explainers';
import { NumberedSteps } from './numbered-steps';
import { TermsRows } from './terms-rows';

interface Program {
  steps: (shop: ShopInfo) => readonly Step[];
  /** The program's record has a headline. */
  has_header?: true;
  /** Members see only the listed terms. */
  hides_additional_terms?: true;
}

const programs = {
  Reward: { steps: reward_steps, has_header: true, hides_additional_terms: true },
  Rebate: {
    steps: () => [
      { title: 'Tap to enroll.' },
      { title: 'Connect to customer record' },
      { title: "When you visit you'll earn rebate $" },
      { title: 'After your visit unlock your rebate $' },
      { title: 'On your next visit spend your rebate $' },
    ],
  },
  Membership: {
    steps: () => [
      { title: 'Tap to enroll.' },
      { title: 'Complete purchase (or apply promo code)' },
      { title: "You've earned instant VIP status" },
      { title: 'Present member barcode at time of payment' },
      { title: 'Enjoy the perks of membership' },
    ],
  },
} satisfies Record<string, Program>;
type ExplainedProgram = keyof typeof programs;

/** The dialog of a loyalty program: its terms, how it works, and the content of any further segments. */
@Component({
  selector: 'program-details',
  imports: [AppSheet, IonLabel, IonSegment, IonSegmentButton, IonToolbar, NumberedSteps, TermsRows],
  templateUrl: './program-details.html',
  providers: [{ provide: Frame, useExisting: ProgramDetails }],
})
export class ProgramDetails implements Frame {
  readonly name = input.required<ExplainedProgram>();
  /** null until the program's record has loaded. */
  readonly record = input.required<Partial<ProgramModuleData> | null>();
  /** The segment on screen. */
  readonly type = model.required<string>();
  /** Further segments, shown before those of every program. */
  readonly segments = input<readonly (readonly [type: string, label: string])[]>([]);
  readonly refresh = input<() => Promise<unknown>>();

  protected readonly common = inject(CommonService);

  protected readonly program = computed<Program>(() => programs[this.name()]);
  protected readonly all_segments = computed(() => [
    ...this.segments(),
    ['terms', 'Terms'] as const,
    ['how_it_works', 'How it works'] as const,
  ]);
  protected readonly terms = computed(() => {
    const { terms_list, additional_terms } = this.record() ?? {};
    const listed = terms_list || [];
    return this.program().hides_additional_terms ? listed : [...listed, additional_terms];
  });
}
