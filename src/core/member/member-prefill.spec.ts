/*
 * Changes a draft and the member's record in turns, and calls `TestBed.tick()` after a change so
 * that the effect of `begin_with_member` sees that state before the next one.
 */
import { TestBed } from '@angular/core/testing';

import { CommonService } from '../common';
import { ScheduleState } from '../drafts';
import { begin_with_member } from './member-prefill';
import type { SubscriberData } from '../server/records';

it('a record that loads late fills in empty fields, and leaves what the member has typed', () => {
  const common = TestBed.inject(CommonService);
  const draft = new ScheduleState();
  TestBed.runInInjectionContext(() => begin_with_member(() => draft));
  TestBed.tick();
  draft.email = 'work@example.com';
  const member = {
    first_name: 'Dana',
    last_name: 'Whitlock',
    email: 'dana@example.com',
    verify_cell_phone: '973-555-0188',
  };
  common.subscriber_data = member as SubscriberData;
  TestBed.tick();
  const { fname, email, phone } = draft;
  // The record has no `cell_phone`, so the phone comes from `verify_cell_phone`.
  expect([fname, email, phone]).toEqual(['Dana', 'work@example.com', '973-555-0188']);
});

it('a field that the member has emptied stays empty, whatever loads later and whichever step is next', () => {
  const common = TestBed.inject(CommonService);
  const draft = new ScheduleState();
  const open_step = () => {
    TestBed.runInInjectionContext(() => begin_with_member(() => draft));
    TestBed.tick();
  };
  open_step();
  // The tick after the first value lets the effect note the email in `begun`. That note, not the
  // field's content, keeps it empty later.
  for (const email of ['work@example.com', '']) {
    draft.email = email;
    TestBed.tick();
  }
  common.subscriber_data = { email: 'dana@example.com', verify_cell_phone: '973-555-0188' } as SubscriberData;
  TestBed.tick();
  draft.phone = '';
  // The second step starts another effect on the same draft. It leaves the phone empty because
  // `begun` belongs to the draft and already lists it.
  open_step();
  common.subscriber_data = { ...common.subscriber_data };
  TestBed.tick();
  expect([draft.email, draft.phone]).toEqual(['', '']);
});
