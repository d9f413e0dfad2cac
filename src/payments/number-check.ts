import { inject, signal } from '@angular/core';

import { ApiService } from '../core/server/api';
import './actions';

/** "unknown": not asked yet, changed since, or no answer came. */
type State = 'unknown' | 'free' | 'taken';

interface Found {
  number: string;
  state: State;
  /** Of a taken number: what the server says of it, and the invoice that has it. */
  message: string;
  invoice_id: string;
}

const unknown = (number: string): Found => ({ number, state: 'unknown', message: '', invoice_id: '' });

/** Whether an invoice number that somebody types belongs to an invoice already. Only the answer for the latest counts. */
export class NumberCheck {
  private readonly api = inject(ApiService);
  private readonly found = signal(unknown(''));

  of(number: string): Found {
    const found = this.found();
    return found.number === number ? found : unknown(number);
  }

  /** The server, or a payment, has said that it belongs to this invoice. */
  mark_taken(number: string, message: string, invoice_id: string): void {
    this.found.set({ number, state: 'taken', message, invoice_id });
  }

  async ask(number: string): Promise<State> {
    const pending = unknown(number);
    this.found.set(pending);
    if (!number) return 'unknown';
    const handles = ['valid', 'invoice_number_exists'];
    const {
      status,
      message,
      invoice_id = '',
    } = await this.api.ask('check_invoice_number', { invoice_number: number }, { kind: 'save', handles });
    if (this.found() !== pending) return 'unknown';
    if (status === 'valid') this.found.set({ ...pending, state: 'free' });
    else if (status === 'invoice_number_exists') this.mark_taken(number, message, invoice_id);
    return this.found().state;
  }
}
