import { computed, inject, Service, signal } from '@angular/core';

import { ApplicationStorageService } from '../../core/device/application-storage';
import { CommonService } from '../../core/common';
import { on_changed_elsewhere } from '../../core/device/store';
import { on_phone } from '../../core/device/platform';
import { is_final, key_of, OpenPayment, read_stored } from './open-payment';
import { is_same_thing, PaidFor } from './proofs';

type Payments = readonly OpenPayment[];

/** Payments that the device stores until the app knows their outcome and the customer has read it. */
@Service()
export class OpenPayments {
  private readonly common = inject(CommonService);
  private readonly storage = inject(ApplicationStorageService);

  private readonly stored = signal<Payments>([]);
  /** How often this tab has saved the payments. */
  private saves = 0;
  /**
   * This tab's changes that the device hasn't stored, as when it is full. They are made again in what other tabs save, so
   * making one twice must do no harm.
   */
  private unstored: readonly ((payments: Payments) => Payments)[] = [];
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

  async list(): Promise<Payments> {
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
    this.save((payments) => (payments.some(({ since }) => since === open.since) ? payments : [...payments, open]));
    return open;
  }

  /** Does nothing if another tab has settled the payment, or uses its money for something else. */
  change(payment: OpenPayment, changes: Partial<OpenPayment>): void {
    const key = key_of(payment);
    this.save((payments) => payments.map((open) => (key_of(open) === key ? { ...open, ...changes } : open)));
  }

  remove(payment: OpenPayment): void {
    const key = key_of(payment);
    this.save((payments) => payments.filter((open) => key_of(open) !== key));
  }

  private save(change: (payments: Payments) => Payments): void {
    this.saves++;
    const payments = change(this.stored());
    this.stored.set(payments);
    const changes = [...this.unstored, change];
    this.unstored = changes;
    this.storage.save('open_payments_key', payments.length ? payments : null);
    void this.storage.is_stored('open_payments_key').then((is_stored) => {
      if (is_stored) this.unstored = this.unstored.filter((other) => !changes.includes(other));
    });
  }

  private async load(): Promise<void> {
    const { saves } = this;
    const stored: unknown = await this.storage.get('open_payments_key');
    // What this tab has saved meanwhile is newer.
    if (saves !== this.saves) return;
    // Drops what isn't a payment: it would block all others for good.
    const is_record = (open: unknown): open is OpenPayment => !!open && typeof open === 'object';
    const payments: Payments = (Array.isArray(stored) ? stored.filter(is_record) : []).map(read_stored);
    this.stored.set(this.unstored.reduce((changed, change) => change(changed), payments));
  }
}
