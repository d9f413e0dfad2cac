/*
 * Lists the routes for signing in, resetting a password and signing up, each with a loader that
 * imports its page on demand. The later sign-up steps go through `signup_step`, which gives them
 * the same access, menu bar and rules. Three verification pages serve three flows each, told apart
 * by the `verification` value that the route passes as an input.
 */
import { Load, page } from '../core/pages/page-row';
import type { VerificationName } from './verifications';

/** A step of the sign-up after the first one. */
function signup_step<Path extends string, Back extends string>(
  path: Path,
  name: string,
  load: Load,
  back: Back,
  verification?: VerificationName,
) {
  // The standalone flow starts from the password page, the others from the first sign-up page. So
  // 'standalone' gives '/forget-password', while 'pending', 'signup' and no verification give
  // '/signupa'.
  const needs_name = verification === 'standalone' ? '/forget-password' : '/signupa';
  // Stays undefined for steps without a verification, such as 'signupb', and the spread below then
  // adds no `inputs` key.
  const inputs = verification && { verification };
  return page(path, name, load, {
    access: 'guest',
    bar: 'signupmenu',
    back,
    keeps_signup: true,
    needs_name,
    ...(inputs && { inputs }),
  });
}

/**
 * These three loaders are named because each is used by three routes; the `import` runs only when
 * a loader is called.
 */
const email_wait = async () => (await import('./email-wait.page')).EmailWaitPage;
const phone_step = async () => (await import('./phone-step.page')).PhoneStepPage;
const code_step = async () => (await import('./code-step.page')).CodeStepPage;

/**
 * `back` chains the steps of a flow: '/pending-unsub-check-text-verify' leads to
 * '/pending-unsub-text-verify', then to '/signup2bv', then to '/signupb'. When a path changes,
 * change the `back` that points to it too.
 */
export const pages = [
  page('login', 'LoginPage', async () => (await import('./login.page')).LoginPage, {
    access: 'guest',
    bar: 'loginmenu',
    back: '/guest-home',
  }),
  page(
    'forget-password',
    'ForgetPasswordPage',
    async () => (await import('./forget-password.page')).ForgetPasswordPage,
    {
      access: 'guest',
      bar: 'forgetpassword',
      back: '/login',
    },
  ),
  page('signupa', 'SignupaPage', async () => (await import('./signupa.page')).SignupaPage, {
    access: 'guest',
    bar: 'signupmenu',
    back: '/login',
    keeps_signup: true,
  }),
  signup_step('signupb', 'SignupbPage', async () => (await import('./signupb.page')).SignupbPage, '/signupa'),
  signup_step('signupc', 'SignupcPage', async () => (await import('./signupc.page')).SignupcPage, '/signupa'),
  signup_step('signup3c2', 'Signup3c2Page', email_wait, '/signupc', 'signup'),
  signup_step('signup4a', 'Signup4aPage', phone_step, '/signupc', 'signup'),
  signup_step('signupf', 'SignupfPage', code_step, '/signup4a', 'signup'),
  signup_step('signup2bv', 'Signup2bvPage', email_wait, '/signupb', 'pending'),
  signup_step('pending-unsub-text-verify', 'PendingUnsubTextVerifyPage', phone_step, '/signup2bv', 'pending'),
  signup_step(
    'pending-unsub-check-text-verify',
    'PendingUnsubCheckTextVerifyPage',
    code_step,
    '/pending-unsub-text-verify',
    'pending',
  ),
  signup_step(
    'resend-email-verification-page',
    'ResendEmailVerificationPagePage',
    email_wait,
    '/forget-password',
    'standalone',
  ),
  signup_step(
    'resend-text-verification-step1-page',
    'ResendTextVerificationStep1PagePage',
    phone_step,
    '/resend-email-verification-page',
    'standalone',
  ),
  signup_step(
    'resend-text-verification-step2-page',
    'ResendTextVerificationStep2PagePage',
    code_step,
    '/resend-text-verification-step1-page',
    'standalone',
  ),
];
