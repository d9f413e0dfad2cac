import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';

import { CommonService } from '../../core/common';
import { day_value } from '../../core/text/days';
import { use_icons } from '../../core/look/icons';
import { UiService } from '../../core/popups/ui';
import { ChoiceButtons } from '../../core/views/choice-buttons';
import { DayField } from '../../core/views/day-field';
import { Field } from '../../core/views/field.directive';
import type { ReminderDraft } from './reminder-draft';
import { channels, ReminderKind, reminders } from './reminders';

/** The fields of one reminder: when it is due, and how the member receives it. */
@Component({
  selector: 'reminder-form',
  imports: [ChoiceButtons, DayField, Field, IonIcon, IonInput],
  templateUrl: './reminder-form.html',
})
export class ReminderForm {
  readonly kind = input.required<ReminderKind>();
  readonly draft = input.required<ReminderDraft>();
  /** The label of the choice without a reminder; empty hides it. */
  readonly off = input('No Alert');
  readonly is_overdue = input(false);
  /** A step of the tour has a larger heading. */
  readonly in_tour = input(false);
  readonly with_license = input(false);

  private readonly common = inject(CommonService);
  private readonly ui = inject(UiService);

  protected readonly about = computed(() => reminders[this.kind()]);
  protected readonly choices = computed(() => [...(this.off() ? [['none', this.off()] as const] : []), ...channels]);
  protected readonly limits = computed(() => {
    const year = this.common.shop_info.end_year_for_reminder;
    return { fromDate: new Date(), ...(year && { toDate: new Date(year, 11, 31) }) };
  });

  constructor() {
    use_icons({ 'warning-circle': warningCircle });
  }

  /** The calendar opens on the saved day, which may be in the past. */
  protected set_day(day: string, past: string): void {
    if (day < day_value(new Date())) this.ui.show_error(past);
    else this.draft().entries.due = day;
  }
}
