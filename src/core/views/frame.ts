import { Signal } from '@angular/core';

/** The frame of a page or a dialog. Elements inside it can inject it. */
export abstract class Frame {
  /** Reloads the data of the page or dialog. */
  abstract readonly refresh: Signal<(() => Promise<unknown>) | undefined>;
}
