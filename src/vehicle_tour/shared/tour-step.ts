import { Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { to_count } from '../../core/common';
import { EmptyState } from '../../core/views/empty-state';
import { Run } from '../../core/views/run.directive';
import { StepPage } from '../../frames/step-page';
import type { MemberVehicle } from '../../vehicles/shared/member-vehicle';
import type { VehicleTourState } from './vehicle-tour';

/** The frame of a step of the vehicle's tour. Every step can be skipped. */
@Component({
  selector: 'tour-step',
  imports: [EmptyState, IonButton, Run, StepPage],
  template: `
    <step-page
      title="Personalize Vehicle"
      back=""
      next_label="Continue"
      [about]="vehicle().about()"
      [progress]="progress()"
      [next]="save()"
      [ready]="can_go_on()"
      [refresh]="refresh"
    >
      @if (vehicle().value() || vehicle().loading() || !needs_record()) {
        <ng-content />
      } @else {
        <empty-state [failed]="true" />
      }
      <ion-button expand="block" fill="clear" [run]="tour().move_on">Skip For Now</ion-button>
    </step-page>
  `,
})
export class TourStepFrame {
  readonly vehicle = input.required<MemberVehicle>();
  readonly tour = input.required<VehicleTourState>();
  /** What "Continue" does. Without it there is no such button. */
  readonly save = input<() => Promise<unknown>>();
  readonly ready = input(true);
  /** Without the vehicle's record the step can't be shown. */
  readonly needs_record = input(true);

  protected readonly can_go_on = computed(() => this.ready() && !!this.vehicle().value() && !this.tour().loading());
  /** While the tour loads, the bar is empty, so that the page doesn't jump. */
  protected readonly progress = computed(() => {
    const record = this.tour().record();
    return record ? to_count(record.process_bar_percent) : this.tour().loading() ? 0 : null;
  });

  protected readonly refresh = () => Promise.all([this.vehicle().reload(), this.tour().reload()]);
}
