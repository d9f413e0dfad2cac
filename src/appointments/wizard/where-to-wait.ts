/*
 * Lets the customer pick one of the shop's locations and writes the choice straight into the draft
 * it is given. Picking the after-hours entry also switches the draft to drop-off, which makes the
 * template show the form and the instruction, as far as the shop's settings have them. Crossing
 * between drop-off and the other places clears the chosen day and time, while a change that
 * doesn't cross reloads the settings.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import downloadSimple from '@phosphor-icons/core/regular/download-simple.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';

import type { ScheduleState } from '../../core/drafts';
import { use_icons } from '../../core/look/icons';
import { openLink } from '../../core/pages/open-link';
import { UiService } from '../../core/popups/ui';
import type { AppointmentShop } from './appointment-shop';

/** The shops' name for dropping off the key while the shop is closed. */
const after_hours = "I'll drop off after hours*";

/** Asks where the customer will be while the shop works. Projected content is shown below the field. */
@Component({
  selector: 'where-to-wait',
  imports: [IonButton, IonIcon, IonSelect, IonSelectOption],
  template: `
    @let settings = shop().settings.value();
    <ion-select
      label="My Location"
      labelPlacement="stacked"
      placeholder="..select my location"
      interface="alert"
      [interfaceOptions]="{ header: 'Select My Location' }"
      [value]="draft().my_location"
      (ionChange)="set_my_location($event.detail.value)"
    >
      @for (place of settings?.my_locations; track place.name) {
        <ion-select-option [value]="place.name">{{ place.name }}</ion-select-option>
      }
    </ion-select>
    <ng-content />
    @if (draft().is_drop_off_selected) {
      @if (settings?.dropoff_form_link; as form) {
        <div>
          <h3 class="list-head">CLICK HERE FOR OUR AFTER HOURS DROP OFF FORM</h3>
          <ion-button expand="block" fill="outline" (click)="open(form)">
            <ion-icon name="download-simple" aria-hidden="true" slot="start" />Download Drop Off Form
          </ion-button>
        </div>
      }
      @if (settings?.drop_off_instruction; as instruction) {
        <p class="remark">
          <span class="alarm"><ion-icon name="warning" aria-hidden="true" /></span><span>{{ instruction }}</span>
        </p>
      }
    }
  `,
  host: { class: 'form' },
})
export class WhereToWait {
  /**
   * The parent's own object: set_my_location changes its fields in place and emits no event.
   */
  readonly draft = input.required<ScheduleState>();
  readonly shop = input.required<AppointmentShop>();

  private readonly ui = inject(UiService);
  protected readonly open = openLink;

  constructor() {
    use_icons({ 'download-simple': downloadSimple, warning });
  }

  /** After-hours drop-offs have their own days and times. */
  protected set_my_location(my_location: string | undefined): void {
    const draft = this.draft();
    // The field also emits a value that the app has set, and undefined after "OK" without a choice.
    if (!my_location || my_location === draft.my_location) return;
    // The whole name has to match, asterisk included. Any other spelling in the shop's settings
    // counts as an ordinary place.
    const is_drop_off_selected = my_location === after_hours;
    // Once this is stored, a repeated event for the same place ends at the check above.
    draft.my_location = my_location;
    if (is_drop_off_selected) this.ui.show_success('Here is our after hours drop off form you can download');
    // From one ordinary place to another the flag stays false, so day and time are kept and the
    // settings are fetched again. From an ordinary place to after hours it turns from false to
    // true, so the flag is set and both are emptied together.
    if (is_drop_off_selected === draft.is_drop_off_selected) void this.shop().settings.reload();
    else Object.assign(draft, { is_drop_off_selected, appt_date: '', appt_time: '' });
  }
}
