import { Component, computed, inject, input, OnInit } from '@angular/core';
import floppyDisk from '@phosphor-icons/core/regular/floppy-disk.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import type { Address } from '../core/pages/page-row';
import { Pages } from '../core/pages/pages';
import { StepPage } from '../frames/step-page';
import { NewVehicle } from './new-vehicle';
import { AddVehicleView } from './shared/adding/add-vehicle-view';
import { add_vehicle_steps, AddVehicleStep } from './shared/adding/steps';
import { VehicleAdding } from './shared/adding/vehicle-adding';
import { VehicleNavigation } from './shared/vehicle-navigation';

const paths: Record<AddVehicleStep, Address> = {
  record: '/add-vehicle-step1',
  vin: '/add-vehicle-step2a',
  type: '/add-vehicle-step2b',
  confirm: '/add-vehicle-step3',
  trim: '/save-trim-level',
};

/** One step in adding a vehicle, as a page. */
@Component({
  selector: 'app-add-vehicle',
  imports: [AddVehicleView, StepPage],
  template: `
    <step-page
      title="Add Vehicle Profile"
      [back]="words().back"
      [back_to]="step() === 'record' ? cancel : go_back"
      [next]="adding.has_next(step()) ? go_on : undefined"
      [next_label]="words().next"
      [next_icon]="words().next === 'Save' ? 'floppy-disk' : 'caret-right'"
      [ready]="adding.is_ready(step())"
    >
      <add-vehicle-view [step]="step()" (other_option)="open($event)" />
    </step-page>
  `,
})
export class AddVehiclePage implements OnInit {
  readonly step = input.required<AddVehicleStep>();

  protected readonly adding = inject(VehicleAdding);
  private readonly common = inject(CommonService);
  private readonly new_vehicle = inject(NewVehicle);
  private readonly pages = inject(Pages);
  private readonly navigation = inject(VehicleNavigation);

  protected readonly words = computed(() => add_vehicle_steps[this.step()]);

  constructor() {
    use_icons({ 'floppy-disk': floppyDisk });
    this.pages.on_back(() => this.go_back());
  }

  ngOnInit(): void {
    if (!this.adding.can_show(this.step())) void this.open(this.adding.start_over().step);
  }

  protected open(step: AddVehicleStep): Promise<boolean> {
    return this.pages.go(paths[step]);
  }

  protected readonly go_back = (): Promise<boolean> => {
    const before = this.adding.before(this.step());
    return before ? this.open(before) : this.pages.go('/active-vehicles');
  };

  /** Returns to the page that started the wizard. */
  protected readonly cancel = (): Promise<boolean> => {
    const { back_page_url, back_page_params } = this.common;
    return this.pages.go(back_page_url || '/active-vehicles', back_page_params);
  };

  protected readonly go_on = async (): Promise<void> => {
    const after = await this.adding.go_on(this.step());
    if (!after) return;
    if ('step' in after) await this.open(after.step);
    else if ('existing' in after) await this.navigation.open_vehicle(after.existing);
    else await this.new_vehicle.welcome(after.saved);
  };
}
