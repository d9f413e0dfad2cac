/** The pages on which an account is verified, and where they lead when that doesn't work. */
export interface Verification {
  email_page: string;
  phone_page: string;
  code_page: string;
  /** Where the address can be changed that couldn't be verified. */
  edit?: string;
  /** The way from a text message back to an e-mail. */
  by_email: string;
  /** Where the sign-up begins again when the shop sends nothing more. */
  restart?: string;
}

export const verifications = {
  /** A new account. */
  signup: {
    email_page: '/signup3c2',
    phone_page: '/signup4a',
    code_page: '/signupf',
    edit: '/signupa',
    by_email: '/signupb',
    restart: '/signupa',
  },
  /** An account that has been waiting since an earlier sign-up, or was given up. */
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
} satisfies Record<string, Verification>;

export type VerificationName = keyof typeof verifications;
