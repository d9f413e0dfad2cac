import { inject, Service } from '@angular/core';

import type { Actions } from '../../core/server/actions';
import { ApiReply, ApiService, AskOptions } from '../../core/server/api';
import { Changes } from '../../core/server/changes';
import { CommonService } from '../../core/common';
import { UiService } from '../../core/popups/ui';
import type { AppointmentAnswer, AppointmentIds } from '../actions';
import { change_appointment, invalidate_appointment } from './cached-appointments';

type AnswerAction = 'confirm_appt' | 'cancel_appt';
type AnswerReply = ApiReply<Actions[AnswerAction]['reply']>;

/** Confirms and cancels appointments. */
@Service()
export class AppointmentAnswers {
  private readonly api = inject(ApiService);
  private readonly changes = inject(Changes);
  private readonly common = inject(CommonService);
  private readonly ui = inject(UiService);

  /**
   * Answers from a page of the app ("web") or from a message ("push"), and shows the result. After any reply, even a
   * refusal, the caller's data may be stale. Returns undefined if nothing was sent.
   */
  async answer(
    action: AnswerAction,
    { appt_id, schedule_id, appt_request_id = '' }: AppointmentIds,
    type: 'web' | 'push',
    cancel_text?: string,
  ): Promise<AnswerReply | undefined> {
    if ((!appt_id && !schedule_id) || !this.common.subscriber_id) {
      this.ui.show_error('Sorry! We have some technical issue.');
      return undefined;
    }
    if (!(await this.is_sure(action, cancel_text))) return undefined;
    const reply = await this.changes.save(action, { appt_id, schedule_id, type }, (without_reply) =>
      invalidate_appointment({ appt_id, schedule_id }, without_reply),
    );
    if (!reply.ok) return reply;
    const resp_status = action === 'confirm_appt' ? 'confirm' : 'cancel';
    change_appointment({ appt_id, schedule_id, appt_request_id }, { resp_status });
    this.ui.show_success(reply.message);
    return reply;
  }

  /** Answers from a mail, which may be another member's. Returns undefined if nothing was sent. */
  async send(action: AnswerAction, answer: AppointmentAnswer, options: AskOptions): Promise<AnswerReply | undefined> {
    return (await this.is_sure(action)) ? this.api.ask(action, answer, { overlay: true, ...options }) : undefined;
  }

  private is_sure(action: AnswerAction, no = 'No'): Promise<boolean | undefined> {
    const verb = action === 'confirm_appt' ? 'confirm' : 'cancel';
    return this.ui.confirm(`Are you sure you want to ${verb} this appointment?`, "Yes, I'm Sure", no);
  }
}
