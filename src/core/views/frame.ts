import { Signal } from '@angular/core';

/** The frame of a page or a dialog, for what stands inside it. */
export abstract class Frame {
  /** Loads the data of the page or dialog anew. */
  abstract readonly refresh: Signal<(() => Promise<unknown>) | undefined>;
}
