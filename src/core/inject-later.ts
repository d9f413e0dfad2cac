import { inject, Injector, Type } from '@angular/core';

/**
 * A service whose code loads with its first use. After a failed load the next use tries again. All callers wait for the
 * same promise, so they continue in the order in which they called.
 */
export function inject_later<T>(load: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  let service: Promise<T> | undefined;
  const load_service = async (): Promise<T> => {
    try {
      return injector.get(await load());
    } catch (error) {
      service = undefined;
      throw error;
    }
  };
  return () => (service ??= load_service());
}
