import { signal } from '@angular/core';

/** The place chosen in a dialog, and its data. If these fail to load, the previous place is chosen again. */
export class PlaceChoice<T> {
  /** The id of the chosen place, for the field that changes it. */
  readonly id = signal('');
  readonly shown = signal<T | null>(null);
  /** The data of the chosen place are loading. */
  readonly loading = signal(false);

  private shown_id = '';
  private newest = 0;

  constructor(private readonly load: (id: string) => T | null | Promise<T | null>) {}

  async choose(id: string): Promise<void> {
    const request = ++this.newest;
    this.id.set(id);
    this.loading.set(!this.shown() || id !== this.shown_id);
    const data = await this.load(id);
    if (request !== this.newest) return;
    this.loading.set(false);
    if (data) {
      this.shown.set(data);
      this.shown_id = id;
    } else if (this.shown()) this.id.set(this.shown_id);
  }
}
