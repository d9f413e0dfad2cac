import { linkedSignal } from '@angular/core';

/**
 * What a form holds. Each entry shows what `record` has of it, also when that comes later or anew, until the customer
 * changes the entry. A form whose page can go over to another record names it by `id`: what was entered for one is not
 * for the next.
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
