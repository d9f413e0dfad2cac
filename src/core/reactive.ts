import { signal } from '@angular/core';

/**
 * A class whose fields are signals behind plain names: a template that reads one renders again when it is assigned.
 * Replace lists and records, don't change them in place.
 */
export function reactive<T extends object>(defaults: () => T): new () => T {
  return function (this: object) {
    for (const [key, value] of Object.entries(defaults())) {
      const cell = signal<unknown>(value);
      Object.defineProperty(this, key, { get: cell, set: (next) => cell.set(next), enumerable: true });
    }
  } as unknown as new () => T;
}
