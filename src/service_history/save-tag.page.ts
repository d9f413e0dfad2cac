/*
 * Offers the tag choice as a step page with Cancel and Done. `VisitPage` supplies the visit's key
 * and the navigation, and `tag_choice` loads and saves. Going back and a successful save both lead
 * to the visit's details.
 */
import { Component } from '@angular/core';

import { StepPage } from '../frames/step-page';
import { filtered_vehicle } from '../vehicles/shared/filtered-vehicle';
import { TagButtons } from './tag-buttons';
import { tag_choice } from './tag-choice';
import { VisitPage } from './visit-page';

/** Tags a visit, on a page of its own. */
@Component({
  selector: 'app-save-tag-page',
  imports: [StepPage, TagButtons],
  template: `
    <step-page
      title="Tag"
      back="Cancel"
      next_label="Done"
      [about]="{ name: vehicle.about().name, open: back }"
      [next]="save"
      [refresh]="reload"
      [ready]="choice.ready()"
    >
      <tag-buttons [choice]="choice" />
    </step-page>
  `,
})
export class SaveTagPage extends VisitPage {
  protected readonly vehicle = filtered_vehicle(() => this.vehicle_filter());
  protected readonly choice = tag_choice(() => this.key());
  protected readonly reload = () => Promise.all([this.vehicle.reload(), this.choice.record.reload()]);
  protected readonly back = () => this.go_to('/view-single-service-details');

  constructor() {
    super();
    // Field initialisers run as soon as `super()` returns, so `this.back` is already set here.
    this.pages.on_back(this.back);
  }

  /**
   * An arrow function, because the template passes `save` itself as `next` and it must keep its
   * `this`.
   */
  protected readonly save = async () => {
    if (await this.choice.save()) await this.go_to('/view-single-service-details');
  };
}
