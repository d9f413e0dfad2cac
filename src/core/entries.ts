import { signal } from '@angular/core';

/**
 * What a form holds. Each entry shows what `record` has of it, also when that comes later or anew, until the customer
 * changes the entry.
 */
export function entries<T extends object>(defaults: T, record: () => Partial<T> | null | undefined): T {
  const form = {} as T;
  for (const key of Object.keys(defaults) as (keyof T)[]) {
    const changed = signal<T[keyof T] | undefined>(undefined);
    const get = () => changed() ?? record()?.[key] ?? defaults[key];
    Object.defineProperty(form, key, { get, set: (value: T[keyof T]) => changed.set(value), enumerable: true });
  }
  return form;
}
