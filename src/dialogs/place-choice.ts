import { signal } from '@angular/core';

/**
 * What a dialog shows of the chosen place. Of several choices the newest counts; when its data don't come, the place
 * that is shown becomes the chosen one again.
 */
export class PlaceChoice<T> {
  /** The place's id, for the field that changes it. */
  readonly id = signal('');
  readonly shown = signal<T | null>(null);
  /** Nothing is shown of the chosen place yet. */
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
