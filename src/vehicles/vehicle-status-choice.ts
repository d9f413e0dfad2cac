import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import type { VehicleStatus } from './actions';
import { VehicleChanges } from './shared/vehicle-changes';

/** Buttons for a vehicle's status. The selected one changes once the new status is saved. */
@Component({
  selector: 'vehicle-status-choice',
  imports: [IonButton],
  template: `
    <h2 class="list-head">VEHICLE STATUS</h2>
    <div class="choices even" role="group" aria-label="Vehicle status">
      @for (choice of choices; track choice[0]) {
        @let is_chosen = choice[0] === status();
        <ion-button [class.selected]="is_chosen" [attr.aria-pressed]="is_chosen" (click)="save(choice[0])">
          {{ choice[1] }}
        </ion-button>
      }
    </div>
  `,
})
export class VehicleStatusChoice {
  readonly status = input.required<VehicleStatus | ''>();
  /** The record on file; on the page of a profile, the profile too. */
  readonly vehicle = input.required<{ vehicle_id: string; vehicle_profile_id?: string }>();
  /** Any status but "active" turns the vehicle's reminders off. */
  readonly has_reminders = input.required<boolean>();
  /** Shows the new status. Runs even if the member has left the page. */
  readonly saved = input.required<(status: VehicleStatus) => unknown>();

  private readonly changes = inject(VehicleChanges);
  protected readonly choices = [
    ['active', 'Active'],
    ['inactive', 'Inactive'],
    ['sold', 'Sold'],
  ] as const;

  protected async save(status: VehicleStatus): Promise<void> {
    const saved = this.saved();
    await this.changes.set_status(status, this.vehicle(), {
      has_reminders: this.has_reminders(),
      saved: () => saved(status),
    });
  }
}
