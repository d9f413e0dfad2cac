import { settings } from '../../settings';
import { on_phone } from './platform';

export type WalletKind = 'apple_pay' | 'google_pay';

interface WalletPayment {
  client_secret: string;
  /** What the payment is for, as the wallet shows it. */
  label: string;
  amount: number;
  country: string;
}

export interface Wallet {
  /** Returns the wallet that can pay here. Without one it returns null or fails. */
  find(): Promise<WalletKind | null>;
  /** Returns whether the money was taken. */
  pay(kind: WalletKind, payment: WalletPayment): Promise<boolean>;
}

async function wallet(): Promise<Wallet | undefined> {
  if (on_phone) return (await import('./phone-wallet')).phone_wallet;
  return (await settings.stand_ins?.())?.stand_in_wallet;
}

interface Offered {
  is_apple_pay_available: boolean;
  is_google_pay_available: boolean;
}

/** Finds out whether the phone can pay with its own wallet. The payment pages then offer it. */
export async function find_wallet(common: Offered): Promise<void> {
  if (common.is_apple_pay_available || common.is_google_pay_available) return;
  const kind = await wallet()
    .then((wallet) => wallet?.find())
    .catch(() => null);
  common.is_apple_pay_available = kind === 'apple_pay';
  common.is_google_pay_available = kind === 'google_pay';
}

export async function pay_with_wallet(kind: WalletKind, payment: WalletPayment): Promise<boolean> {
  try {
    return !!(await (await wallet())?.pay(kind, payment));
  } catch {
    // Not logged, as the error may contain the payment's secret.
    return false;
  }
}
