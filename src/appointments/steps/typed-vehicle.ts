/*
 * Edits the typed year, make and model directly in the draft it is given, and has the server check
 * the make. Leaving the make field starts the check, and an edit withdraws the earlier result at
 * once, so the valid flag in the draft belongs to the make as it stands. A lost request shows a
 * button that runs the same check again.
 */
import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';

import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import type { VehicleChoice } from '../../core/drafts';
import { Field } from '../../core/views/field.directive';
import { year_notice } from './vehicle-options';

/** Lets the customer type a vehicle. The server has to accept its make. */
@Component({
  selector: 'typed-vehicle',
  imports: [Field, IonButton, IonInput],
  template: `
    <h2 class="question">Enter Custom Vehicle</h2>
    <ion-input
      field="year"
      label="Year"
      labelPlacement="stacked"
      placeholder="...enter vehicle year"
      [error]="year_notice()"
      [(text)]="vehicle().custom_year"
      (ionBlur)="year_left.set(true)"
    />
    <ion-input
      field="words"
      label="Make"
      labelPlacement="stacked"
      placeholder="...enter vehicle make"
      autocorrect="on"
      [error]="make_notice()"
      [text]="vehicle().custom_make"
      (textChange)="set_make($event)"
      (ionBlur)="check_make()"
    />
    @if (check_is_lost()) {
      <ion-button class="flush" fill="clear" (click)="check_make()">The make couldn’t be checked. Try again</ion-button>
    }
    <ion-input
      field="words"
      label="Model"
      labelPlacement="stacked"
      placeholder="...enter vehicle model"
      autocorrect="on"
      [(text)]="vehicle().custom_model"
    />
  `,
  host: { class: 'section form' },
})
export class TypedVehicle implements OnInit {
  readonly vehicle = input.required<VehicleChoice>();

  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);

  /**
   * Set when the year field is first left and not reset, so later edits show the notice at once.
   * Before that, with a limit of 2005, '200' shows nothing and '2004' shows it on the fourth
   * digit.
   */
  protected readonly year_left = signal(false);
  protected readonly year_notice = computed(() => {
    const { custom_year } = this.vehicle();
    // No notice while the customer is still typing the year.
    return this.year_left() || custom_year.length === 4 ? year_notice(custom_year, this.common.shop_info) : '';
  });
  protected readonly make_notice = signal('');
  protected readonly check_is_lost = signal(false);

  ngOnInit(): void {
    // A draft may come back with a make that was typed but not accepted yet. A blank or already
    // valid one sends no request.
    void this.check_make();
  }

  protected set_make(custom_make: string): void {
    // Make and flag change together: otherwise an accepted 'Honda' would leave 'Hond' marked as
    // valid.
    Object.assign(this.vehicle(), { custom_make, is_custom_vehicle_make_valid: false });
    this.make_notice.set('');
    this.check_is_lost.set(false);
  }

  protected async check_make(): Promise<void> {
    const vehicle = this.vehicle();
    // Keeps the make as it was sent, to compare with the draft after the wait. If Honda was sent
    // and Yugo typed since, the reply for Honda is dropped.
    const { custom_make } = vehicle;
    if (vehicle.is_custom_vehicle_make_valid || !custom_make.trim()) return;
    const reply = await this.api.ask(
      'check_vehicle_custom_make',
      { custom_make },
      { handles: 'refusals', outlives_page: true },
    );
    // The customer may have changed the make while the request was pending.
    if (custom_make !== vehicle.custom_make || reply.status === 'left') return;
    // Set on every reply that still applies, so a successful retry also takes the button away. A
    // lost one stops below with the flag still false.
    this.check_is_lost.set(reply.status === 'lost');
    if (reply.status === 'lost') return;
    // Only 'invalid' refuses the make here; any other status that gets this far accepts it.
    vehicle.is_custom_vehicle_make_valid = reply.status !== 'invalid';
    this.make_notice.set(reply.status === 'invalid' ? reply.message : '');
  }
}
