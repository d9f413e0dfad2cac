/*
 * Wraps the calendar plugin, which each method loads through `plugin` when it is called. In a
 * browser that step throws, so the caller gets a rejected promise.
 */
import { Service } from '@angular/core';
import type { CreateEventOptions } from '@ebarooni/capacitor-calendar';

import { on_phone } from './platform';

/** The phone's calendar. In a browser every call fails. */
@Service()
export class DeviceCalendar {
  async access(): Promise<boolean> {
    return (await (await plugin()).CapacitorCalendar.requestFullCalendarAccess()).result === 'granted';
  }

  async create(event: CreateEventOptions): Promise<void> {
    await (await plugin()).CapacitorCalendar.createEvent(event);
  }

  /**
   * `date` is in milliseconds since 1970, as Date.parse gives it.
   */
  async open_at(date: number): Promise<void> {
    await (await plugin()).CapacitorCalendar.openCalendar({ date });
  }
}

/**
 * The check comes before the import, so a browser never loads the plugin here.
 */
async function plugin() {
  if (!on_phone) throw new Error('There is no calendar');
  return import('@ebarooni/capacitor-calendar');
}
