import { inject, Injector, Type } from '@angular/core';

/** A service whose code comes with its first use. When it didn't come, the next use asks for it again. */
export function inject_later<T>(load: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  return async () => injector.get(await load());
}
