import { computed, inject, Service, signal } from '@angular/core';

import { ApplicationStorageService } from '../../core/device/application-storage';
import { CommonService } from '../../core/common';
import { on_changed_elsewhere } from '../../core/device/store';
import { is_over, key_of, OpenPayment } from './open-payment';
import { is_same_thing, PaidFor } from './proofs';

/** Stores payments until it is known what became of them and the customer has read it, also when the app is closed. */
@Service()
export class OpenPayments {
  private readonly common = inject(CommonService);
  private readonly storage = inject(ApplicationStorageService);

  private readonly stored = signal<readonly OpenPayment[]>([]);
  private loaded = this.load();
  /** The payment that is being sent, or whose money is about to be used: nobody settles it meanwhile. */
  private readonly held = signal('');

  /** Those of this customer, in this store. */
  private readonly own = computed(() => {
    const { subscriber_id, location_id } = this.common;
    return this.stored().filter(
      (open) =>
        key_of(open) !== this.held() &&
        open.location_id === location_id &&
        (!open.subscriber_id || open.subscriber_id === subscriber_id),
    );
  });

  constructor() {
    on_changed_elsewhere('open_payments_key', () => {
      this.storage.forget_loaded('open_payments_key');
      this.loaded = this.load();
    });
  }

  async list(): Promise<readonly OpenPayment[]> {
    await this.loaded;
    return this.own();
  }

  /** The payment for this thing that isn't settled yet. */
  about(thing: PaidFor): OpenPayment | undefined {
    return this.own().find((open) => open.paid_for && !is_over(open.end) && is_same_thing(open.paid_for, thing));
  }

  /** The payment as it is stored now; nothing once it was settled, or when somebody else uses the app. */
  find(payment: OpenPayment): OpenPayment | undefined {
    return this.own().find((open) => key_of(open) === key_of(payment));
  }

  hold(payment: OpenPayment): void {
    this.held.set(key_of(payment));
  }

  release(): void {
    this.held.set('');
  }

  /** Stores a payment that is about to be sent, and holds it. */
  add(payment: Omit<OpenPayment, 'subscriber_id' | 'location_id' | 'since'>): OpenPayment {
    const { subscriber_id, location_id } = this.common;
    const open = { ...payment, subscriber_id, location_id, since: Date.now() };
    this.hold(open);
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
    this.stored.set(payments);
    this.storage.save('open_payments_key', payments.length ? payments : null);
  }

  private async load(): Promise<void> {
    this.stored.set((await this.storage.get('open_payments_key')) ?? []);
  }
}
