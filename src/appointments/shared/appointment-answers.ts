import { inject, Service } from '@angular/core';

import type { Actions } from '../../core/actions';
import { Answer, ApiService, AskOptions } from '../../core/api';
import { UiService } from '../../core/ui';
import type { AppointmentAnswer } from '../actions';

/** Confirms and cancels appointments. */
@Service()
export class AppointmentAnswers {
  private readonly api = inject(ApiService);
  private readonly ui = inject(UiService);

  /** Asks before it sends anything; undefined when the customer isn't sure. */
  async send(
    action: 'confirm_appt' | 'cancel_appt',
    answer: AppointmentAnswer,
    options: AskOptions = {},
  ): Promise<Answer<Actions['confirm_appt']['reply']> | undefined> {
    const verb = action === 'confirm_appt' ? 'confirm' : 'cancel';
    const sure = await this.ui.confirm(`Are you sure you want to ${verb} this appointment?`, "Yes, I'm Sure", 'No');
    return sure ? this.api.ask(action, answer, { overlay: true, ...options }) : undefined;
  }
}
