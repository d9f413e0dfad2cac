import { Service } from '@angular/core';

import { device_store } from './store';
import { of_session, secrets, Stored } from './stored-values';

@Service()
export class ApplicationStorageService {
  private readonly values = new Map<keyof Stored, unknown>();
  /** How often each value was saved or removed. */
  private readonly saves = new Map<keyof Stored, number>();
  /**
   * What the device has refused to store, as in some private windows or when it is full. This run still has it, until
   * another tab replaces what the device `held` then.
   */
  private readonly unstored = new Map<keyof Stored, { text: string; held: string | null }>();
  private readonly plain = device_store('plain');
  private readonly secret = device_store('secret');
  /** Operations run in the order in which they were started. */
  private last: Promise<unknown> = Promise.resolve();

  /** Returns null when there is no value, and never fails. */
  async get<K extends keyof Stored>(key: K): Promise<Stored[K] | null> {
    if (this.values.has(key)) return this.values.get(key) as Stored[K];
    const saves = this.saves.get(key);
    try {
      const text = await this.in_turn(async () => {
        const held = await this.read(key);
        const unstored = this.unstored.get(key);
        return unstored?.held === held ? unstored.text : held;
      });
      // The text is older than what was saved meanwhile.
      if (saves !== this.saves.get(key)) return await this.get(key);
      const value = text === null ? null : (JSON.parse(text) as Stored[K] | 'null');
      if (value === null || value === 'null') return null;
      this.values.set(key, value);
      return value;
    } catch {
      return null;
    }
  }

  /** Returns synchronously what this run has already read or saved. */
  loaded<K extends keyof Stored>(key: K): Stored[K] | null {
    return (this.values.get(key) as Stored[K] | undefined) ?? null;
  }

  /** Stores the value; an empty one (false, 0, "", null) removes the key. */
  save<K extends keyof Stored>(key: K, value: Stored[K] | null): void {
    const store = this.store_of(key);
    this.saves.set(key, (this.saves.get(key) ?? 0) + 1);
    if (value) this.values.set(key, value);
    else this.values.delete(key);
    this.in_turn(async () => {
      this.unstored.delete(key);
      if (!value) return store.remove(key);
      const text = JSON.stringify(value);
      try {
        await store.set(key, text);
      } catch (error) {
        this.unstored.set(key, { text, held: await this.read(key) });
        throw error;
      }
    }).catch((error: unknown) => console.warn(`${key} was not stored on the device`, error));
  }

  /** Whether the device has stored what was saved last. */
  is_stored(key: keyof Stored): Promise<boolean> {
    return this.in_turn(async () => !this.unstored.has(key));
  }

  /** Call it when another tab has changed the value: the next `get` reads it again. */
  forget_loaded(key: keyof Stored): void {
    this.values.delete(key);
  }

  forget_session(): void {
    for (const key of of_session) this.save(key, null);
  }

  private store_of(key: keyof Stored) {
    return secrets.includes(key) ? this.secret : this.plain;
  }

  /** Returns null also if the device doesn't let the app read. */
  private read(key: keyof Stored): Promise<string | null> {
    return this.store_of(key)
      .get(key)
      .catch(() => null);
  }

  private in_turn<T>(operation: () => Promise<T>): Promise<T> {
    const result = this.last.then(operation);
    this.last = result.catch(() => undefined);
    return result;
  }
}
