import { linkedSignal } from '@angular/core';

/**
 * The values of a form over a record. Each one follows the record, also when it is reloaded, until the customer changes
 * the value. A form whose page can switch to another record passes the record's `id`: a switch drops the changes.
 */
export function entries<T extends object>(
  defaults: T,
  record: () => Partial<T> | null | undefined,
  id: () => unknown = () => undefined,
): T {
  const form = {} as T;
  for (const key of Object.keys(defaults) as (keyof T)[]) {
    const changed = linkedSignal<unknown, { to: T[keyof T] } | undefined>({
      source: id,
      computation: () => undefined,
    });
    const get = () => {
      const change = changed();
      return change ? change.to : (record()?.[key] ?? defaults[key]);
    };
    Object.defineProperty(form, key, { get, set: (to: T[keyof T]) => changed.set({ to }), enumerable: true });
  }
  return form;
}
