import { inject, signal } from '@angular/core';

import { ApiService } from '../core/server/api';

/** "unknown": not checked since the last change, or the reply was lost. */
type State = 'unknown' | 'free' | 'taken';

interface Found {
  number: string;
  state: State;
  /** For a taken number: the server's message, and the invoice that has it. */
  message: string;
  invoice_id: string;
}

const unknown = (number: string): Found => ({ number, state: 'unknown', message: '', invoice_id: '' });

/** Checks whether an invoice already has the number that the customer types. Ignores replies for earlier numbers. */
export class NumberCheck {
  private readonly api = inject(ApiService);
  private readonly found = signal(unknown(''));

  of(number: string): Found {
    const found = this.found();
    return found.number === number ? found : unknown(number);
  }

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
    } = await this.api.ask('check_invoice_number', { invoice_number: number }, { purpose: 'save', handles });
    if (this.found() !== pending) return 'unknown';
    if (status === 'valid') this.found.set({ ...pending, state: 'free' });
    else if (status === 'invoice_number_exists') this.mark_taken(number, message, invoice_id);
    return this.found().state;
  }
}
