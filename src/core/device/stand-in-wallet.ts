import type { Wallet } from './wallet';

/**
 * A phone's wallet for a browser. It exists when local storage has "apple_pay" or "google_pay" under "stand-in:wallet".
 */
export const stand_in_wallet: Wallet = {
  find: async () => localStorage.getItem('stand-in:wallet') as 'apple_pay' | 'google_pay' | null,
  pay: async (_kind, { label, amount }) => window.confirm(`${label}: $${amount.toFixed(2)}`),
};
