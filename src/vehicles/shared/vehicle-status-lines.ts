/*
 * Shows up to two remarks about a vehicle, one on its last service and one on its next
 * appointment, each with icons that tell whether all is well. A line is left out when its text is
 * empty, and `with_service` can hide the first one. The status passes through `status_or_empty` on
 * its way in, and both the template and `service_marks` read that result.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import info from '@phosphor-icons/core/regular/info.svg';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';

import { use_icons } from '../../core/look/icons';
import { status_or_empty } from './service-status';

/**
 * `look` is the CSS class around the icon, and `icon` must be one of the names registered in the
 * constructor.
 */
const good = { icon: 'check-circle', look: 'good' };
const alarm = { icon: 'warning-circle', look: 'alarm' };
const note = { icon: 'info', look: '' };

/** A vehicle's last service and its next appointment. Projected content is shown between the two lines. */
@Component({
  selector: 'vehicle-status-lines',
  imports: [IonIcon],
  template: `
    @if (with_service() && status().vehicle_service_status_text; as text) {
      <p class="remark">
        @for (mark of service_marks(); track mark.icon) {
          <span [class]="mark.look"><ion-icon [name]="mark.icon" aria-hidden="true" /></span>
        }
        {{ text }}
      </p>
    }
    <ng-content />
    @if (status().upcoming_appt_text; as text) {
      @let mark = status().is_upcoming_appt ? good : alarm;
      <p class="remark">
        <span [class]="mark.look"><ion-icon [name]="mark.icon" aria-hidden="true" /></span>{{ text }}
      </p>
    }
  `,
})
export class VehicleStatusLines {
  readonly status = input.required({ transform: status_or_empty });
  readonly with_service = input(true);

  protected readonly good = good;
  protected readonly alarm = alarm;
  /**
   * A list, because a vehicle can be both serviced and inactive: that gives the check mark and
   * then the info mark. Serviced alone gives the check mark, inactive alone the info mark, and
   * neither gives the warning. The icons in one list differ, so they can serve as the loop's key.
   */
  protected readonly service_marks = computed(() => {
    const { is_vehicle_last_serviced, is_vehicle_inactive } = this.status();
    if (!is_vehicle_last_serviced && !is_vehicle_inactive) return [alarm];
    return [...(is_vehicle_last_serviced ? [good] : []), ...(is_vehicle_inactive ? [note] : [])];
  });

  constructor() {
    use_icons({ 'check-circle': checkCircle, info, 'warning-circle': warningCircle });
  }
}
