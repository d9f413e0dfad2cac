import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import type { VehicleStatus } from './actions';
import { VehicleChanges } from './shared/vehicle-changes';

/** Whether a vehicle is in use. A choice holds once it is saved. */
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
  /** Of the record on file; its profile is named by the profile's own page. */
  readonly vehicle = input.required<{ vehicle_id: string; vehicle_profile_id?: string }>();
  /** There are reminders that end with another status than "active". */
  readonly has_reminders = input.required<boolean>();
  /** Shows the new status, also when the page has been left meanwhile. */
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
      is_used: this.has_reminders(),
      saved: () => saved(status),
    });
  }
}
