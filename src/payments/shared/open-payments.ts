import { computed, inject, Service, signal } from '@angular/core';

import { ApplicationStorageService } from '../../core/device/application-storage';
import { CommonService } from '../../core/common';
import { on_changed_elsewhere } from '../../core/device/store';
import { on_phone } from '../../core/device/platform';
import { is_final, key_of, OpenPayment, read_stored } from './open-payment';
import { is_same_thing, PaidFor } from './proofs';

/** Payments that the device stores until the app knows their outcome and the customer has read it. */
@Service()
export class OpenPayments {
  private readonly common = inject(CommonService);
  private readonly storage = inject(ApplicationStorageService);

  private readonly stored = signal<readonly OpenPayment[]>([]);
  /** How often this tab has saved the payments. */
  private saves = 0;
  /** `since` of the payments that the device hasn't stored, as when it was full: what other tabs save lacks them. */
  private readonly only_here = new Set<number>();
  private loaded = this.load();
  /** The key of a payment that `Payments` is working on, so that nothing else settles it. */
  private readonly locked = signal('');

  /** Those of the current customer and shop location that aren't locked. */
  private readonly available = computed(() => {
    const { subscriber_id, location_id } = this.common;
    return this.stored().filter(
      (open) =>
        key_of(open) !== this.locked() &&
        open.location_id === location_id &&
        (!open.subscriber_id || open.subscriber_id === subscriber_id),
    );
  });

  constructor() {
    on_changed_elsewhere('open_payments_key', () => void this.refresh());
  }

  /** Reads what other tabs have saved. The browser reports it too, but with a delay. Phones have no tabs. */
  refresh(): Promise<void> {
    if (on_phone) return this.loaded;
    this.storage.forget_loaded('open_payments_key');
    this.loaded = this.load();
    return this.loaded;
  }

  async list(): Promise<readonly OpenPayment[]> {
    await this.loaded;
    return this.available();
  }

  unsettled_for(thing: PaidFor): OpenPayment | undefined {
    return this.available().find((open) => open.paid_for && !is_final(open) && is_same_thing(open.paid_for, thing));
  }

  /** The payment as stored now. Returns undefined if it is settled, or if its customer has signed out. */
  find(payment: OpenPayment): OpenPayment | undefined {
    return this.available().find((open) => key_of(open) === key_of(payment));
  }

  lock(payment: OpenPayment): void {
    this.locked.set(key_of(payment));
  }

  unlock(): void {
    this.locked.set('');
  }

  /** Stores a payment before it is sent, and locks it. */
  add(payment: Omit<OpenPayment, 'location_id' | 'since'>): OpenPayment {
    const open = { ...payment, location_id: this.common.location_id, since: Date.now() };
    this.lock(open);
    this.only_here.add(open.since);
    this.save([...this.stored(), open]);
    return open;
  }

  change(payment: OpenPayment, changes: Partial<OpenPayment>): void {
    this.save(this.stored().map((open) => (key_of(open) === key_of(payment) ? { ...open, ...changes } : open)));
  }

  remove(payment: OpenPayment): void {
    this.save(this.stored().filter((open) => key_of(open) !== key_of(payment)));
  }

  private save(payments: OpenPayment[]): void {
    this.saves++;
    this.stored.set(payments);
    this.storage.save('open_payments_key', payments.length ? payments : null);
    void this.storage.is_stored('open_payments_key').then((is_stored) => {
      if (is_stored) payments.forEach(({ since }) => this.only_here.delete(since));
    });
  }

  private async load(): Promise<void> {
    const { saves } = this;
    const stored: unknown = await this.storage.get('open_payments_key');
    // What this tab has saved meanwhile is newer.
    if (saves !== this.saves) return;
    // Drops what isn't a payment: it would block all others for good.
    const is_record = (open: unknown): open is OpenPayment => !!open && typeof open === 'object';
    const payments = (Array.isArray(stored) ? stored.filter(is_record) : []).map(read_stored);
    const times = payments.map(({ since }) => since);
    const missing = this.stored().filter(({ since }) => this.only_here.has(since) && !times.includes(since));
    this.stored.set([...payments, ...missing]);
  }
}
