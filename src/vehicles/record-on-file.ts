/*
 * Lays out what the shop has on file for one vehicle as a stack of sections, each shown only when
 * its input has something to show. Nothing is loaded here: the parent passes in the facts, the
 * odometer text and the status. `vehicle_id` decides whether the status choice, the projected
 * content and the closing remark appear, while the id handed to the status choice comes from
 * `status`.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { use_icons } from '../core/look/icons';
import type { VehicleStatus } from './actions';
import { Fact, VehicleFacts } from './shared/vehicle-facts';
import { status_or_empty } from './shared/service-status';
import { VehicleStatusLines } from './shared/vehicle-status-lines';
import { VehicleStatusChoice } from './vehicle-status-choice';

/** The shop's record of a vehicle. Projected content is shown below its status. */
@Component({
  selector: 'record-on-file',
  imports: [IonIcon, VehicleFacts, VehicleStatusChoice, VehicleStatusLines],
  template: `
    @if (has_facts() || with_visits()) {
      <div class="section top-module-class">
        <vehicle-facts [facts]="facts()" />
        @if (with_visits()) {
          <vehicle-status-lines [status]="status()" />
        }
      </div>
    }
    @if (odometer()) {
      <div class="section">
        <p class="figure long">{{ odometer() }}</p>
        <p class="small quiet">Last Odometer Reading On File</p>
      </div>
    }
    @if (vehicle_id()) {
      <div class="section">
        <vehicle-status-choice
          [status]="status().vehicle_status ?? ''"
          [vehicle]="{ vehicle_id: status().ostres_vehicle_id ?? '' }"
          [has_reminders]="has_reminders() && status().vehicle_status === 'active'"
          [saved]="status_saved()"
        />
      </div>
      <ng-content />
      <div class="section">
        <p class="remark">
          <ion-icon name="warning" aria-hidden="true" />
          <span>
            This vehicle record information can only be updated directly in our shop management software.It may take up
            to 24-48 hours for changes to appear.
          </span>
        </p>
      </div>
    }
  `,
})
export class RecordOnFile {
  readonly facts = input.required<readonly Fact[]>();
  readonly odometer = input.required<string | undefined>();
  /**
   * The template reads `status().vehicle_status` without checking the status itself, so the
   * transform has to return an object for whatever the parent passes.
   */
  readonly status = input.required({ transform: status_or_empty });
  /** Empty when the shop has no record of the vehicle. */
  readonly vehicle_id = input.required<string>();
  /** It is connected to a profile with reminders. */
  readonly has_reminders = input.required<boolean>();
  /** Shows the last service and the next appointment. */
  readonly with_visits = input(false);
  /**
   * A function taken as an input, not an output, because it is handed on as it is to the status
   * choice.
   */
  readonly status_saved = input.required<(status: VehicleStatus) => unknown>();

  /**
   * A label alone doesn't count: facts whose values are all empty or missing give false, and one
   * filled value gives true. The section still appears without facts if `with_visits` is set.
   */
  protected readonly has_facts = computed(() => this.facts().some(([, value]) => value));

  constructor() {
    // The key has to match the `name` of the icon in the template.
    use_icons({ warning });
  }
}
