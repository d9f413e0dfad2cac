/*
 * Takes a dialog event from its row in the table to the closed dialog, and on to the step that the
 * dialog asks for. The row decides whether the dialog may open, which component renders it and
 * which inputs it gets. Sheets shows it and returns the value it was closed with, which may name a
 * next step.
 */
import { inject, Service, Type } from '@angular/core';

import { CommonService } from '../core/common';
import { AppEvents, DialogEvent, EventsService } from '../core/events';
import { inject_later } from '../core/inject-later';
import { Pages } from '../core/pages/pages';
import { Close, Sheets } from '../core/popups/sheets';
import type { NextStep } from '../dialogs/shared/next-steps';
import { dialog_table, DialogRow } from './dialog-table';

/** Opens the dialogs that the screens request by an event. */
@Service()
export class Dialogs {
  private readonly common = inject(CommonService);
  private readonly device_settings = inject_later(
    async () => (await import('../core/device/device-settings')).DeviceSettings,
  );
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly sheets = inject(Sheets);

  /** The steps that a dialog can request as it closes. */
  private readonly next_steps: Record<NextStep, () => unknown> = {
    go_to_contact_page: () => this.events.publish('OPEN_CONTACT_US_STEPS', { type: 'question' }),
    go_to_login_page: () => this.pages.go(this.common.signed_in ? '/profile' : '/login'),
    go_to_signupa: () => this.pages.go(this.common.signed_in ? '/profile' : '/signupa'),
    open_privacyPolicy: () => this.events.publish('OPEN_MODEL:privacyPolicy'),
    open_device_setting: async () => (await this.device_settings()).openDeviceSetting(),
  };

  /** Opens one of the table's dialogs, and waits until it is closed. */
  async open<E extends DialogEvent>(event: E, data: AppEvents[E]): Promise<void> {
    // The assertion relies on a row for every DialogEvent: without one, the destructuring below
    // throws.
    const row = dialog_table.find((row) => row.event === event)!;
    const { name, layout, shared, needs, for_members } = row;
    const inputs: Record<string, unknown> = { ...data };
    // An empty value counts as missing. The promise then resolves without any notice, so a caller
    // can't tell this from a closed dialog.
    if ((needs && !inputs[needs]) || (for_members && !this.common.signed_in)) return;
    // The dialog key comes after the spread, so the row's name wins over an input called dialog.
    const next = await this.sheets.open(() => component_of(row), shared ? { ...inputs, dialog: name } : inputs, layout);
    // A dialog may close with nothing or with another value, which is ignored. The step isn't
    // awaited, so open resolves before a navigation that it starts has ended.
    if (next && next in this.next_steps) this.next_steps[next]();
  }
}

/**
 * The cast hides the module's real exports from the type checker, so a wrong name in the table
 * only shows when the dialog is opened.
 */
async function component_of({ name, load, shared }: DialogRow): Promise<Type<{ close: Close<NextStep> }>> {
  const file = (await load()) as Record<string, Type<{ close: Close<NextStep> }>>;
  return file[shared ? 'default' : name]!;
}
