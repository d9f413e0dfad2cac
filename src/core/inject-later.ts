import { inject, Injector, Type } from '@angular/core';

/**
 * A service whose code comes with its first use. When it didn't come, the next use asks for it again. All wait for the same
 * promise, so what was asked for first also runs first.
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
