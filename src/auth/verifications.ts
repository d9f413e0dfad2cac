import type { Address } from '../core/pages/page-row';

/** The pages that verify an account, and those to open if that fails. */
export interface Verification {
  email_page: Address;
  phone_page: Address;
  code_page: Address;
  /** The page on which to correct the address. */
  edit?: Address;
  /** The page for a customer who prefers an e-mail to a text message. */
  by_email: Address;
  /** The page that restarts the sign-up when the server refuses to send more. */
  restart?: Address;
}

export type VerificationName = 'signup' | 'pending' | 'standalone';

export const verifications: Record<VerificationName, Verification> = {
  /** A new account. */
  signup: {
    email_page: '/signup3c2',
    phone_page: '/signup4a',
    code_page: '/signupf',
    edit: '/signupa',
    by_email: '/signupb',
    restart: '/signupa',
  },
  /** An account from an earlier sign-up that was never verified, or one that was cancelled. */
  pending: {
    email_page: '/signup2bv',
    phone_page: '/pending-unsub-text-verify',
    code_page: '/pending-unsub-check-text-verify',
    edit: '/signupb',
    by_email: '/signupb',
    restart: '/signupa',
  },
  /** The same outside the sign-up. */
  standalone: {
    email_page: '/resend-email-verification-page',
    phone_page: '/resend-text-verification-step1-page',
    code_page: '/resend-text-verification-step2-page',
    by_email: '/resend-email-verification-page',
  },
};
